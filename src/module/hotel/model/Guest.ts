import { idCardNumber, type TheVisitorsInfo } from '@/module/contacts'

export interface Guest {
  name: string
  certNo: string
  /** The saved traveller that the row was filled from. */
  saved?: { id?: string; certNo: string; phone: string }
}

export function guestOf(traveller: TheVisitorsInfo): Guest {
  const { ui_uc_ID: id, ui_uc_Name: name = '', ui_uc_Phone: phone = '' } = traveller
  const certNo = idCardNumber(traveller) ?? traveller.ui_uc_CertNo ?? ''
  return { name, certNo, saved: { id, certNo, phone } }
}

/** Room locks open by phone, so a traveller's number must not pass to whoever is typed over them. */
export const phoneOf = ({ saved, certNo }: Guest) =>
  saved && (!saved.certNo || saved.certNo === certNo) ? saved.phone : ''
