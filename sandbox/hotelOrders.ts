/*
 * Turns a hotel booking form into an order draft, and is registered for forms of SysType '2'.
 * Hotel, room type, dates, guests and vacancies are checked in turn, and the first failure refuses
 * the order. Then each guest gets an order line, paired by position with a room number, and coupon
 * and deposit are worked out.
 */
import { applyCoupon } from './coupons'
import { hotelOf } from './hotels/houses'
import { roomTypeOf } from './hotels/roomTypes'
import { freeNumbers, nightsBetween } from './hotels/vacancies'
import type { Draft } from './kit/Order'
import { aLine, madeOf, soldBy } from './kit/orderParts'
import { takeOrders } from './kit/orders'
import { refuse, type Body } from './kit/route'
import { slashedDay } from './kit/time'
import type { User } from './kit/users'

/**
 * One guest is named for each room. The comparison is strict, so a count sent as text is refused,
 * as is an empty list.
 */
function guestsOf({ personInfo = [], connectTelephone }: Body, count: unknown) {
  if (!personInfo.length || personInfo.length !== count) refuse('入住人数与房间数不符')
  return (personInfo as Body[]).map((person) => ({
    Name: person.ts_ot_Name || refuse('入住人信息不完整'),
    CertNo: person.ts_ot_CertNo || refuse('入住人信息不完整'),
    // A room's lock opens only for the phone on its line.
    Telephone: person.ts_to_od_Phone || connectTelephone,
  }))
}

function hotelOrder(form: Body, user: User): Draft {
  const { use_date: UseDate, LeaveDate: UseDateTo, HourRuleId } = form
  const { RoomTypeId: TypeId, RoomCount, RoomArray: chosen = [] } = form.RoomTypeArray?.[0] ?? {}
  const [hotel, type] = [hotelOf(form.storeId), roomTypeOf(TypeId, HourRuleId)]
  // A nightly type has no RuleId and matches only an absent HourRuleId; an hourly one must match
  // as text, 4 against '4'. This stops an hourly type ordered without its rule, which roomTypeOf
  // would find by id alone.
  if (type.HotelId !== hotel.id || type.RuleId?.toString() !== HourRuleId) refuse('该房型已下架')
  const perRoom = (type.StardandPrice ?? refuse('该房型暂未定价')) * nightsBetween(UseDate, UseDateTo)
  const guests = guestsOf(form, RoomCount)

  const free = freeNumbers(type, UseDate, UseDateTo, user.profile.sm_ui_ID)
  const numbers: string[] = chosen.length ? chosen : free
  // Rooms picked by the guest must all still be free; without a pick the first free ones are used.
  // Too few of either also ends here.
  if (numbers.length < RoomCount || numbers.some((number) => !free.includes(number))) refuse('房间已被占用', '504')

  const stay = { TypeId, UseDate, UseDateTo, HourRuleId, UserId: user.profile.sm_ui_ID }
  // The deposit is added once for each order, not for each room. Two rooms at 39800 for one night
  // with a deposit of 10000 hand applyCoupon 89600.
  const deposit = (type.IsBookByRoom && type.FrontMoney) || 0
  const seller = soldBy(hotel)
  // The spreads come first so that the fields after them win; tradeInfo is rebuilt from the
  // seller's own to add OpenTime.
  return {
    ...seller,
    ...madeOf(guests.map((guest, row) => aLine(type.Name, perRoom, { ...stay, ...guest, RoomId: numbers[row] }))),
    ...applyCoupon(form, user, hotel.id, perRoom * RoomCount + deposit, { rateIgnoresMinimum: true }),
    tradeInfo: { ...seller.tradeInfo, OpenTime: '23:59' },
    oi_OrderTypeID: '2',
    oi_OrderName: `${hotel.name}${type.Name}`,
    oi_UseTime: slashedDay(UseDate),
    pre_reach_date: `${UseDate} 14:00:00`,
    pre_leave_date: `${UseDateTo} 12:00:00`,
    reachTime: '14:00',
    deposit: String(deposit),
    name: guests[0]!.Name,
    telephone: guests[0]!.Telephone,
    buyer_card_no: form.card_no,
    TourPersonList: guests,
  }
}

takeOrders((form) => form.SysType === '2', hotelOrder)
