import type { OrderDetailList, OrderInfo } from '@/common/model/OrderInfo'
import { addDays, nowInChina, parseDate } from '@/common/utils/dates'
import { present } from '@/common/utils/text'
import { LineState, UseState } from './codes'
import { isConfirmed, isPaid } from './states'

const TICKET_STATES = new Map<string | undefined, string>([
  [LineState.normal, '正常'],
  [LineState.taken, '已取'],
  [LineState.checked, '已检'],
  [LineState.voided, '已废'],
  [LineState.refunded, '已退'],
])

export const ticketStateText = (ticket: OrderDetailList) => TICKET_STATES.get(ticket.GetState)

/** What one ticket of a scenic-area order allows. */
export function ticketAllows(order: OrderInfo, { GetState, CertNo }: OrderDetailList) {
  const isValid = GetState !== LineState.voided && GetState !== LineState.refunded
  return {
    refund: isConfirmed(order) && GetState === LineState.normal,
    checkCode: isValid && isConfirmed(order),
    healthCode: isValid && Boolean(present(CertNo)),
  }
}

/** What one room of a hotel order allows the user with this phone. `stay` is staying on, calling service and leaving. */
export function roomAllows(order: OrderInfo, room: OrderDetailList, phone: string | undefined, now = nowInChina()) {
  const stay = room.GetState === LineState.taken && room.UseState !== UseState.used
  const isDuringStay = Number(parseDate(room.UseDate)) <= Number(now) && Number(now) <= endOfStay(room)
  return {
    checkIn: isPaid(order) && room.GetState === LineState.normal,
    stay,
    unlock: stay && isDuringStay && Boolean(phone) && room.Telephone === phone,
  }
}

/** A leave date without a time lasts all day: a guest who comes home after midnight must still get in. */
function endOfStay({ UseDateTo }: OrderDetailList) {
  const leaving = parseDate(UseDateTo)
  if (!leaving) return NaN
  return Number(leaving) === Number(addDays(leaving, 0)) ? Number(addDays(leaving, 1)) - 1 : Number(leaving)
}
