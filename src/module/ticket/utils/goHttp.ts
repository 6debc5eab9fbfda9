/*
 * Asks for a spot's daily limit and its times of entry, and places the order for tickets. The two
 * queries show no toast, so a form can use them while the user types. UnifiedOrder2 takes what the
 * form has gathered and repeats or drops visitors until there is one person for each ticket.
 */
import { token } from '@/common/http/fields'
import { createOrder } from '@/common/http/GoHttpUtils'
import { request } from '@/common/http/request'
import { format } from '@/common/utils/dates'
import { TmTourSiteTicketTypeMX } from '@/module/scenic'
import { EtaTimeInfo, type ObjResult } from '../model/EtaTimeInfo'
import { TicketsInfo } from '../model/TicketsInfo'
import type { Visitor } from '../model/Visitor'

/** Nothing waits for it: the service checks the day's limit once more when the order is made. */
export const GetTourSiteLimit = (id: string, tourDate: string) =>
  request({
    path: 'TtWebPage/GetTourSiteLimit',
    body: { token: token(), Id: id, tourDate },
    toast: 'never',
    read: ({ data }) => TicketsInfo.read(data),
  })

/** The times of entry that can be booked. */
export const GetHourLevel = (id: string) =>
  request({
    path: 'TtWebPage/GetHourLevel',
    body: { token: token(), Id: id },
    toast: 'never',
    refused: [],
    // Data that cannot be read and data without slots both give an empty list.
    read: ({ data }) => EtaTimeInfo.read(data)?.objResult ?? [],
  })

interface Booking {
  spotId: string
  ticketType: TmTourSiteTicketTypeMX
  date: Date
  slot?: ObjResult
  count: number
  /** One for each ticket, or one who stands for all. */
  visitors: Visitor[]
  couponId: string
}

const personOf = ({ name, phone, certNo = '' }: Visitor) => ({
  ts_ot_CertType: 1,
  ts_ot_CertNo: certNo,
  ts_ot_Sex: '',
  ts_ot_Name: name,
  ts_to_od_Phone: phone,
})

/**
 * There must be at least one visitor, since the first is also the contact for the whole order.
 * Without a slot both time fields are sent empty.
 */
export function UnifiedOrder2({ spotId, ticketType, date, slot, count, visitors, couponId }: Booking) {
  const contact = visitors[0]!
  // The count decides the length, not the list of visitors. Three tickets for visitors A and B
  // give A, B, A; one ticket for the same two gives A alone.
  const personInfo = Array.from({ length: count }, (_, index) => personOf(visitors[index] ?? contact))
  const form = {
    token: token(),
    SysType: '4',
    user_discount_id: couponId,
    storeId: spotId,
    connectName: contact.name,
    connectTelephone: contact.phone,
    use_date: format(date),
    card_type: '0',
    card_no: contact.certNo,
    fullPerson: count,
    ticketTypeInfo: [{ ...TmTourSiteTicketTypeMX.toJson(ticketType), Count: count, personInfo }],
    use_time: slot?.Id ?? '',
    use_time_name: slot?.Name ?? '',
  }
  return createOrder(form, { loading: '正在提交...' })
}
