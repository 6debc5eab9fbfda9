/*
 * Turns a ticket form into a draft order for one scenic spot and day. `ticketOrder` checks the
 * ticket type, its price, the date, the time slot, the visitors and then the stock, and refuses at
 * the first failure. Stock is counted from sold order lines instead of being stored, so it depends
 * on the draft having one line per visitor.
 */
import { applyCoupon } from './coupons'
import { aLine, madeOf, soldBy } from './kit/orderParts'
import type { Draft } from './kit/Order'
import { soldLines, takeOrders } from './kit/orders'
import { refuse, type Body } from './kit/route'
import { state } from './kit/state'
import { day, slashedDay } from './kit/time'
import type { User } from './kit/users'
import { scenicSpots } from './region/places'
import { spotOf } from './scenic'
import type { Ticket } from './scenic/offers'

/** How many tickets of a type are sold for one day, by its id, where that is not the usual number. */
export const dailyStock = state((): Record<string, number> => ({}))
const USUAL_STOCK = 500

function left({ Id }: Ticket, date: string) {
  // One line stands for one ticket, because `ticketOrder` writes a line per visitor; the lines are
  // counted and no quantity is summed.
  const sold = soldLines('4').filter(({ TypeId, UseDate }) => TypeId === String(Id) && UseDate === date)
  return (dailyStock[Id] ?? USUAL_STOCK) - sold.length
}

function checkVisitors(people: Body[], count: unknown) {
  // The comparison is strict, so a `Count` sent as text is refused. Past this point it equals the
  // number of order lines, which the stock test and `price * Count` rely on.
  if (!people.length || people.length !== count) refuse('游客人数与购票数量不符')
  for (const { ts_ot_Name, ts_to_od_Phone } of people)
    if (!ts_ot_Name || !/^1\d{10}$/.test(ts_to_od_Phone)) refuse('游客信息不完整')
}

function ticketOrder(form: Body, user: User): Draft {
  const spot = spotOf(form.storeId)
  const { Id, Count, personInfo: people = [] } = form.ticketTypeInfo?.[0] ?? {}
  const ticket = spot.tickets.find((ticket) => String(ticket.Id) === Id) ?? refuse('该票种已下架')
  const price = ticket.SalesPrice ?? refuse('该票种暂未定价')
  // Dates written as YYYY-MM-DD sort as text in calendar order, so the pattern has to match before
  // `<` means anything.
  if (!/^\d{4}-\d\d-\d\d$/.test(form.use_date) || form.use_date < day()) refuse('请选择有效的游玩日期')
  const slot = spot.slots.find((slot) => String(slot.Id) === form.use_time)
  // A slot is required just for tickets with booking days; for others `slot` may be undefined, and
  // `reachTime` is then undefined too.
  if (ticket.BookingDays > 0 && !slot) refuse('请选择有效的预约时段')
  checkVisitors(people, Count)
  const stock = left(ticket, form.use_date)
  // With the usual 500 and 498 sold, 2 are left: asking for 3 is refused with the number 2, while
  // asking for 2 passes.
  if (Count > stock) refuse(stock > 0 ? `该票种当日仅剩${stock}张` : '该票种当日已售罄')

  const place = scenicSpots.find(({ id }) => id === spot.info.tm_ts_ID)!
  const visit = { TypeId: Id, UseDate: form.use_date, HourRuleId: form.use_time, UserId: user.profile.sm_ui_ID }
  const lineOf = ({ ts_ot_Name: Name, ts_to_od_Phone: Telephone, ts_ot_CertNo: CertNo }: Body) =>
    aLine(ticket.Name, price, { ...visit, Name, Telephone, CertNo })
  return {
    ...soldBy(place),
    ...madeOf(people.map(lineOf)),
    ...applyCoupon(form, user, place.id, price * Count),
    oi_OrderTypeID: '4',
    oi_OrderName: `${place.name}${ticket.Name}`,
    oi_UseTime: slashedDay(form.use_date),
    reachTime: slot && `${slot.BeginTime}-${slot.EndTime}`,
    name: form.connectName,
    telephone: form.connectTelephone,
    buyer_card_no: form.card_no,
  }
}

takeOrders((form) => form.SysType === '4', ticketOrder)
