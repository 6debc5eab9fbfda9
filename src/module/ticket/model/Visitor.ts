import { idCardNumber, type TheVisitorsInfo } from '@/module/contacts'

/** One row of the form. */
export interface Visitor {
  name: string
  phone: string
  certNo?: string
}

/** A copy, so that typing never changes the saved traveller or another row. */
export const visitorOf = (traveller: TheVisitorsInfo): Visitor => ({
  name: traveller.ui_uc_Name ?? '',
  phone: traveller.ui_uc_Phone ?? '',
  certNo: idCardNumber(traveller),
})
