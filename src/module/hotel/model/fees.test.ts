/*
 * Checks what a booking costs, with and without a coupon, and how the fees are listed. Room prices
 * and the pre-stored fee are given in fen, the coupons' amounts and the results in yuan. The total
 * from `feesOf` goes into the real coupon choice, so the table covers both together.
 */
import { useCouponChoice, DiscountUserInfo, type Coupons } from '@/module/coupon'
import { expect, test } from 'vitest'
import { feeLines, feesOf } from './fees'
import type { RoomList } from './RoomInfos'
import { nightsOf } from './Stay'

/**
 * Months count from 0, so this is 31 May. Days beyond the month roll over: two nights give day 33,
 * which is 2 June.
 */
const aBooking = (roomType: RoomList, count: number, nights: number, isHourRoom = false) => ({
  roomType,
  isHourRoom,
  stay: { checkIn: new Date(2024, 4, 31), checkOut: new Date(2024, 4, 31 + nights) },
  guests: Array.from({ length: count }, () => ({ name: '', certNo: '' })),
})

const at = (StardandPrice?: string, more: RoomList = {}) => ({ StardandPrice, ...more })
/**
 * A room at 100 yuan that is booked by room, the condition for the fee to count.
 */
const withFee = (FrontMoney: string) => at('10000', { IsBookByRoom: '1', FrontMoney })

/**
 * Takes 20 off for each full 100, but at most 30.
 */
const full = { DiscountType: 1, ReduceCardData: { OverMoney: 100, MinusMoney: 20, MostMinusMoney: 30 } }
const rate = { DiscountType: 2, SaleCardData: { SmallestCost: 300, FeeMoney: 0.85 } }
const direct = { DiscountType: 4, MoneyCardData: { MinusMoney: 150 } }

// Some rows worked out: 19990 fen for 3 rooms and 2 nights is 119940 fen, or 1199.4. With the fee,
// 10000 × 2 × 3 + 5000 is 65000 fen. For 250 yuan the full reduction would be 40, is capped at 30
// and leaves 220. The rate takes 100 + 200 times 0.85, which is 255. An undefined result means
// that no amount to pay can be named, which must not be mistaken for 0.0.
test.each([
  ['rooms times nights', at('19990'), 3, 2, {}, '1199.4'],
  ['the pre-stored fee counts once', withFee('5000'), 2, 3, {}, '650.0'],
  ['and only for rooms booked by room', at('10000', { FrontMoney: '5000' }), 1, 1, {}, '100.0'],
  ['an unreadable fee is none', withFee('面议'), 1, 1, {}, '100.0'],
  ['and one below zero pays for no room', withFee('-10000'), 1, 1, {}, '100.0'],
  ['a full reduction is capped', at('12500'), 2, 1, full, '220.0'],
  ['and takes nothing below its threshold', at('9900'), 1, 1, full, '99.0'],
  ['a rate is measured with the fee', withFee('20000'), 1, 1, rate, '255.0'],
  ['and goes on below its minimum', at('20000'), 1, 1, rate, '170.0'],
  ['a reduction above the total leaves nothing', at('9900'), 1, 1, direct, '0.0'],
  ['a missing price is not free', at(), 1, 1, direct, undefined],
  ['nor is one below zero', at('-1'), 1, 1, direct, undefined],
  ['nor is an unreadable one', at('电询', { IsBookByRoom: '1', FrontMoney: '100' }), 1, 1, direct, undefined],
])('%s', (_, roomType, count, nights, terms, toPay) => {
  // Just the parts that the choice needs here, hence the cast.
  const coupons = {
    offers: {},
    held: { value: [DiscountUserInfo.fromJson({ Id: '1', ...terms })] },
  } as unknown as Coupons
  const { total } = feesOf(aBooking(roomType, count, nights))
  // `rateIgnoresMinimum` is why 200 yuan still becomes 170 although the rate asks for 300.
  const choice = useCouponChoice(coupons, () => total, { rateIgnoresMinimum: true })
  choice.chosenId = '1'
  expect(choice.bill?.toPay).toBe(toPay)
})

test('the fees are listed night by night, and an hourly room by its name', () => {
  // A line without an amount is reduced to its name.
  const lines = (...booking: Parameters<typeof aBooking>) =>
    feeLines(aBooking(...booking)).map(({ name, amount = '' }) => `${name} ${amount}`.trim())
  // 2 rooms × 2 nights × 100 yuan is 400, with the fee on a line of its own. The day of departure
  // is listed too, at nothing.
  expect(lines(withFee('5000'), 2, 2)).toEqual([
    '预存费 ￥50.0',
    '房费 2晚2间 ￥400.0',
    '2024-05-31 2x￥100.0',
    '2024-06-01 2x￥100.0',
    '2024-06-02 2x￥0.0',
  ])
  // A missing price shows as a dash, not as zero.
  expect(lines(at(undefined, { Name: '钟点房' }), 1, 1, true)).toEqual(['房费 1晚1间 ￥-', '钟点房'])
})

test('the night in which the clocks go forward is a night', () => {
  // These are 23 hours apart, and 23 / 24 rounds to 1. The offsets are written out, so the result
  // does not depend on the time zone of the machine.
  expect(nightsOf({ checkIn: new Date('2024-03-31T00:00+01:00'), checkOut: new Date('2024-04-01T00:00+02:00') })).toBe(
    1,
  )
})
