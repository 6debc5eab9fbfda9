import { idCardNumber, type TheVisitorsInfo } from '@/module/contacts'

export interface Guest {
  name: string
  certNo: string
  /** The saved traveller that the row was filled from. */
  saved?: { id?: string; name: string; certNo: string; phone: string }
}

export function guestOf(traveller: TheVisitorsInfo): Guest {
  const { ui_uc_ID: id, ui_uc_Name: name = '', ui_uc_Phone: phone = '' } = traveller
  const certNo = idCardNumber(traveller) ?? ''
  return { name, certNo, saved: { id, name, certNo, phone } }
}

/** The saved traveller in a row. Whoever has been typed over them is someone else. */
export const travellerIn = ({ name, certNo, saved }: Guest) =>
  saved?.name === name && (!saved.certNo || saved.certNo === certNo) ? saved : undefined

/** The guest as the traveller in the row is saved now. */
export function upToDate(guest: Guest, travellers: TheVisitorsInfo[] = []): Guest {
  const id = travellerIn(guest)?.id
  const traveller = id && travellers.find(({ ui_uc_ID }) => ui_uc_ID === id)
  if (!traveller) return guest
  const now = guestOf(traveller)
  return { ...now, certNo: now.certNo || guest.certNo }
}

function isSame(one: Guest, other: Guest) {
  const id = travellerIn(one)?.id
  return (id && id === travellerIn(other)?.id) || (one.name === other.name && one.certNo === other.certNo)
}

export const rowOf = (guests: Guest[], person: Guest) => guests.findIndex((guest) => isSame(guest, person))

/** Changes the number of rows. `before` keeps who was in them, for a count that rises again. */
export function resized(guests: Guest[], length: number, before: Guest[]) {
  Object.assign(before, guests)
  const rows = guests.slice(0, length)
  while (rows.length < length) {
    const back = before[rows.length]
    // They may have been given another row meanwhile.
    rows.push(back && rowOf(rows, back) < 0 ? back : { name: '', certNo: '' })
  }
  return rows
}
