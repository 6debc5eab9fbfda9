/*
 * Checks what the order screens offer and say for an order in a given state: buttons, banner,
 * title, day of use, total, and the rights of a single ticket or room. Orders and lines are made
 * with `fromJson`, so the reading of the fields is tested along with the rules. Most tables vary
 * one thing from row to row, which shows what each condition changes.
 */
import { OrderDetailList, OrderInfo } from '@/common/model/OrderInfo'
import { expect, test } from 'vitest'
import { OrderType } from './codes'
import { roomAllows, ticketAllows, ticketStateText } from './lineRules'
import { bannerOf, dayOfUse, offersOf, statusTitle, totalText } from './rules'
import { isOwed } from './states'

/** `state` is payment/merchant/use. */
function anOrder(type: keyof typeof OrderType | 'unknown', state: string, differences = {}) {
  // The digits are the codes of `PayState`, `MerchantState` and `UseState`: '8/1/2' is refunded,
  // confirmed by the merchant and used.
  const [oi_OrderStatus, oi_OutStatus, oi_useState] = state.split('/')
  // '64' is not among the codes of `OrderType`, so the order gets the offers for other types:
  // paying and cancelling on the card, nothing in the details.
  const oi_OrderTypeID = type === 'unknown' ? '64' : OrderType[type]
  // The price of 1 matters, because an order that costs nothing offers no refund. `differences`
  // comes last so that a row can replace any field, the price included.
  return OrderInfo.fromJson({ oi_OrderTypeID, oi_OrderStatus, oi_OutStatus, oi_useState, sum_price: 1, ...differences })
}

// prettier-ignore
test.each([
  // type, state, differences, card, details, banner
  ['scenicArea', '0/0/0', {}, '立即支付 取消订单', '立即支付 取消订单', '请您在15分钟内完成支付'],
  ['scenicArea', '0/2/0', {}, '', '继续预定', '请您在15分钟内完成支付'],
  ['scenicArea', '1/0/0', {}, '退款', '退款', '景区正在确认订单, 请稍等'],
  ['scenicArea', '1/0/0', { sum_price: 0 }, '', '', '景区正在确认订单, 请稍等'],
  ['scenicArea', '1/0/0', { sum_price: null }, '', '', '景区正在确认订单, 请稍等'],
  ['scenicArea', '1/1/0', {}, '', '', '订单预订成功, 祝你出游愉快！'],
  ['scenicArea', '2/0/0', {}, '', '继续预定', '您的订单已失效, 您可以重新预定'],
  ['scenicArea', '8/0/0', {}, '', '', undefined],
  ['scenicArea', '8/1/0', {}, '', '', undefined],
  ['hotel', '0/1/0', {}, '立即支付 取消订单', '立即支付 取消订单', '请您在15分钟内完成支付, 过时订单将自动取消'],
  ['hotel', '1/0/0', {}, '退款', '退款', '商户正在确认订单, 请稍等'],
  ['hotel', '1/0/1', {}, '', '', '商户正在确认订单, 请稍等'],
  ['hotel', '1/1/1', {}, '', '', '给您零距离的享受, 祝你渡过愉快的夜晚!'],
  ['hotel', '1/1/2', {}, '', '', '感谢您的入住, 赶快评价一下酒店吧'],
  ['hotel', '3/1/0', {}, '', '继续预定', '请您的订单已失效, 您可以重新预定'],
  ['travelAgency', '0/0/0', {}, '立即支付 取消订单', '立即支付 取消订单 删除', '请您在15分钟内完成支付, 过时订单将自动取消'],
  ['travelAgency', '1/0/0', {}, '', '退款 删除', '商户正在确认订单, 请稍等'],
  ['travelAgency', '1/2/0', {}, '', '删除', '请您的订单已失效, 您可以重新预定'],
  ['travelAgency', '1/1/1', {}, '', '删除', undefined],
  ['station', '0/2/0', {}, '', '', '请您在15分钟内完成支付'],
  ['station', '1/0/0', {}, '', '', '商户正在确认订单, 请稍等'],
  ['station', '2/0/0', {}, '', '', '您的订单已失效, 您可以重新预定'],
  ['station', '8/1/2', { oi_commentState: 0 }, '', '', undefined],
  ['property', '1/0/0', {}, '', '退款', '商户正在确认订单, 请稍等'],
  ['property', '1/1/0', {}, '', '', '商户已经确认订单'],
  ['property', '1/1/2', {}, '', '', undefined],
  ['shopping', '0/0/0', {}, '立即支付 取消订单', '支付 删除', undefined],
  ['shopping', '0/2/0', {}, '', '支付 删除', undefined],
  ['shopping', '1/0/0', {}, '', '确认收货 删除', undefined],
  ['shopping', '1/1/0', { oi_GetGoodType: 1 }, '', '删除', undefined],
  ['shopping', '8/0/0', {}, '', '删除', undefined],
  ['catering', '0/0/0', {}, '立即支付 取消订单', '立即支付 退款', undefined],
  ['catering', '1/1/0', { isBook: 0 }, '', '退款', undefined],
  ['catering', '1/1/0', { isBook: 1 }, '', '', undefined],
  ['catering', '8/1/0', { isBook: 0 }, '', '', undefined],
  ['parking', '0/0/0', {}, '立即支付 取消订单', '', undefined],
  ['unknown', '0/0/0', {}, '立即支付 取消订单', '', undefined],
  ['hotel', '1/1/2', { oi_commentState: 0 }, '点评', '', '感谢您的入住, 赶快评价一下酒店吧'],
  ['hotel', '1/1/2', { oi_commentState: 1 }, '', '', '已点评, 感谢您的评价'],
  ['scenicArea', '1/1/2', { oi_commentState: 0 }, '点评', '', '感谢您的选购, 赶快评价一下景区吧'],
  ['travelAgency', '1/1/2', { oi_commentState: 0 }, '点评', '点评 删除', '感谢您的选购, 赶快评价一下这次旅行吧'],
  ['travelAgency', '1/1/1', { oi_commentState: 0 }, '', '删除', undefined],
  ['property', '1/1/2', { oi_commentState: 0 }, '点评', '点评', undefined],
  ['property', '8/1/2', { oi_commentState: 0 }, '', '', undefined],
  ['hotel', '', {}, '', '', undefined],
] as const)('%s in state %s %j offers "%s" on its card and "%s" in its details', (type, state, differences, ...expected) => {
  // The rows pin down the usual refund: a paid hotel or scenic-area order offers it in state
  // 1/0/0, but no longer when the merchant has confirmed (1/1/0), when use has begun (1/0/1), or
  // when the price is 0 or unknown.
  const order = anOrder(type, state, differences)
  // Joining keeps the order of the buttons, so a changed order fails the test as well. No offers
  // give an empty text.
  const labels = (place: 'card' | 'details') => offersOf(order, place).map(({ label }) => label).join(' ')
  // `expected` gathers the last three columns, so this array must list card, details and banner in
  // that order.
  expect([labels('card'), labels('details'), bannerOf(order)]).toEqual(expected)
})

// Owed means paid for and still to come. Receipt of the goods, a price of 0, a merchant who turned
// the order down, a refund or completed use each end it.
test.each([
  ['shopping', '1/0/0', {}, true],
  ['shopping', '1/1/0', {}, true],
  ['travelAgency', '1/1/0', {}, true],
  ['shopping', '0/0/0', {}, false],
  ['shopping', '1/1/0', { oi_GetGoodType: 1 }, false],
  ['shopping', '1/0/0', { sum_price: 0 }, false],
  ['shopping', '1/2/0', {}, false],
  ['shopping', '8/1/0', {}, false],
  ['travelAgency', '1/1/2', {}, false],
] as const)('whether a %s order in state %s %j is owed to who has paid it: %s', (type, state, differences, owed) => {
  expect(isOwed(anOrder(type, state, differences))).toBe(owed)
})

// 0/1/0 and 8/1/0 keep the payment's name although the merchant has confirmed both; only 1/0/0
// takes the merchant's.
test("only a paid order is titled by the merchant's state", () => {
  const names = { oi_OrderStatusName: 'payment', oi_OutStatusName: 'merchant' }
  const titles = ['0/1/0', '1/0/0', '8/1/0'].map((state) => statusTitle(anOrder('hotel', state, names)))
  expect(titles).toEqual(['payment', 'merchant', 'payment'])
})

// The day is cut out of the text as written, not formatted anew: 2021/5/1 keeps its slashes and
// single digits. A space or a T ends it.
test.each([
  ['2021/5/1 0:00:00', '2021/5/1'],
  ['2021-05-01 10:30', '2021-05-01'],
  ['2021-05-01T10:30:00', '2021-05-01'],
  ['2021-05-01', '2021-05-01'],
  ['', undefined],
])('the day of "%s" is %s', (oi_UseTime, day) => expect(dayOfUse(OrderInfo.fromJson({ oi_UseTime }))).toBe(day))

test('a total that is not known is not shown as free', () => {
  // The sum is in hundredths: 1250 becomes 12.5, without a closing zero. An unknown sum gives a
  // dash, since 0 would read as free.
  expect([1250, null].map((sum_price) => totalText(OrderInfo.fromJson({ sum_price })))).toEqual(['￥12.5', '-'])
})

/**
 * Lists the names of the rights that hold, in the order of the object's keys, which the expected
 * arrays must follow.
 */
const allowed = (rights: object) => Object.entries(rights).flatMap(([name, yes]) => (yes ? [name] : []))

// `refund` and `checkCode` need a confirmed order, `healthCode` only a valid ticket with a
// `CertNo`. State 9 has no text, yet counts as valid, being neither voided nor refunded; it allows
// nothing here because the order is unconfirmed and no `CertNo` is given.
test.each([
  ['1/1/0', { GetState: 0, CertNo: '51' }, '正常', ['refund', 'checkCode', 'healthCode']],
  ['1/0/0', { GetState: 0, CertNo: '51' }, '正常', ['healthCode']],
  ['1/1/0', { GetState: 2, CertNo: '' }, '已检', ['checkCode']],
  ['1/1/0', { GetState: 3, CertNo: '51' }, '已废', []],
  ['1/1/0', { GetState: 4, CertNo: '51' }, '已退', []],
  ['1/0/0', { GetState: 9 }, undefined, []],
])('in state %s the ticket %j reads %s and allows %j', (state, line, text, rights) => {
  // The rows give `GetState` as a number while the rules compare texts, so `fromJson` has to turn
  // 0 into '0' for a match.
  const ticket = OrderDetailList.fromJson(line)
  expect([ticketStateText(ticket), allowed(ticketAllows(anOrder('scenicArea', state), ticket))]).toEqual([text, rights])
})

// The clock stands at 09:00 on 10 March. A leave date of 2024-03-10 without a time lasts through
// that day, so the door still opens; with 08:00:00 the stay ended an hour ago and `unlock` goes,
// while `stay` remains.
test.each([
  ['1/1/0', { GetState: 0 }, ['checkIn']],
  ['0/0/0', { GetState: 0 }, []],
  ['1/1/1', {}, ['stay', 'unlock']],
  ['1/1/1', { Telephone: '13900139000' }, ['stay']],
  ['1/1/1', { UseDateTo: '2024-03-10' }, ['stay', 'unlock']],
  ['1/1/1', { UseDateTo: '2024-03-10 08:00:00' }, ['stay']],
  ['1/1/1', { UseDateTo: '2024-03-09' }, ['stay']],
  ['1/1/1', { UseDate: null }, ['stay']],
  ['1/1/2', { UseState: 2 }, []],
])('in state %s the room %j allows %j', (state, differences, rights) => {
  // A room that is taken, with the clock inside its stay and the user's own phone, so every right
  // lost in a row comes from that row's difference. Without a `UseDate` the start compares as NaN
  // and the door stays shut.
  const usual = { GetState: 1, UseDate: '2024-03-09', UseDateTo: '2024-03-11', Telephone: '13800138000' }
  const room = OrderDetailList.fromJson({ ...usual, ...differences })
  // Months count from zero, so 2 is March. Passing the time replaces the default `nowInChina()`,
  // and no clock has to be set.
  expect(allowed(roomAllows(anOrder('hotel', state), room, '13800138000', new Date(2024, 2, 10, 9)))).toEqual(rights)
})
