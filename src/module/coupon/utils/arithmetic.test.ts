/*
 * Checks the coupon sums, the rule for when a coupon is usable, and the texts shown for it. The
 * helpers full, rate and direct build coupons through fromJson, so the amounts pass through the
 * same reading as service data. Totals are given in fen, while coupon terms and expected results
 * are in yuan.
 */
import { expect, test } from 'vitest'
import { DiscountUserInfo } from '../model/DiscountUserInfo'
import { billOf, isUsable } from './arithmetic'
import { choiceTexts, offerTexts } from './couponTexts'

type Term = number | string | undefined

const full = (OverMoney: Term, MinusMoney: Term, MostMinusMoney: Term) =>
  DiscountUserInfo.fromJson({ DiscountType: 1, ReduceCardData: { OverMoney, MinusMoney, MostMinusMoney } })
/**
 * The kind is given as the text "2.0" here, so these cases also cover reading a number from text.
 */
const rate = (SmallestCost: Term, FeeMoney: Term) =>
  DiscountUserInfo.fromJson({ DiscountType: '2.0', SaleCardData: { SmallestCost, FeeMoney } })
const direct = (MinusMoney: Term) => DiscountUserInfo.fromJson({ DiscountType: 4, MoneyCardData: { MinusMoney } })

// The columns are case, total in fen, coupon, discount and amount to pay. For 6800 fen with
// full(30, 5, 8), two whole steps of 30 yuan would give 10 yuan off, but the cap makes it 8.0 and
// leaves 60.0. For 5970 fen at 0.85, the share taken off is 0.15, or 895.5 fen, shown unrounded as
// 8.955.
test.each([
  ['no coupon', 5970, undefined, '0.0', '59.7'],
  ['a full reduction below its threshold', 9950, full(100, 20, 30), '0.0', '99.5'],
  ['a full reduction at its threshold', 10000, full(100, 20, 30), '20.0', '80.0'],
  ['a full reduction once', 15000, full(100, 10, 25), '10.0', '140.0'],
  ['a full reduction twice', 29900, full(100, 10, 25), '20.0', '279.0'],
  ['a full reduction up to its most', 40000, full(100, 10, 25), '25.0', '375.0'],
  ['a threshold that is not whole yuan', 330, full(1.1, 0.1, 5), '0.3', '3.0'],
  ['a full reduction that covers the total', 390, full(1.3, 1.3, 10), '3.9', '0.0'],
  ['a full reduction beyond the total', 1000, full(10, 15, 30), '10.0', '0.0'],
  ['a rate', 20000, rate(100, 0.8), '40.0', '160.0'],
  ['a rate that splits a fen', 5970, rate(50, 0.85), '8.955', '50.745'],
  ['a rate below its minimum', 1990, rate(50, 0.85), '0.0', '19.9'],
  ['a rate that doubles blur', 1610, rate(0, 0.9), '1.61', '14.49'],
  ['another such rate', 999, rate(0, 0.8), '1.998', '7.992'],
  ['a full reduction capped between two steps', 6800, full(30, 5, 8), '8.0', '60.0'],
  ['a direct reduction', 8000, direct(50), '50.0', '30.0'],
  ['a direct reduction beyond the total', 999, direct(10), '9.99', '0.0'],
])('%s', (_, totalFen, coupon, discount, toPay) => {
  expect(billOf(totalFen, coupon)).toEqual({ discount, toPay, saves: discount !== '0.0', isFree: toPay === '0.0' })
})

test('a rate below its minimum is not usable, but counts where the form says so', () => {
  // The minimum is inclusive: 50 yuan is 5000 fen, so 4999 fails and 5000 passes.
  expect([4999, 5000].map((fen) => isUsable(rate(50, 0.9), fen))).toEqual([false, true])
  expect(billOf(1250, rate(50, 0.9), { rateIgnoresMinimum: true }).toPay).toBe('11.25')
})

// Each of these leaves termsOf without a result. A threshold of 0 must be refused because the
// total is divided by it, and a rate of 8 lies above 1, the full price.
test.each([
  ['an unknown kind', { ...direct(5), DiscountType: 3 }],
  ['no terms', DiscountUserInfo.fromJson({ DiscountType: 4 })],
  ['a missing term', full(10, 5, undefined)],
  ['a threshold of 0', full(0, 5, 5)],
  ['a rate that is no number', rate(0, '八折')],
  ['a rate that would raise the price', rate(0, 8)],
])('a coupon with %s is not usable and takes nothing off', (_, coupon) => {
  expect(isUsable(coupon, 10000)).toBe(false)
  expect(billOf(10000, coupon).toPay).toBe('100.0')
})

// The second column keeps the amounts as written, the third formats them, so "5.50" turns into
// "5.5". A share of 0.85 is cut down to 8 tenths in both.
test.each([
  [full(100, 10, 30), '10元 满100元,减10元,最多可减30元', '10.0元 满100.0元,减10.0元,最多可减30.0元'],
  [rate(50, 0.85), '8折 满50元,可享受8折优惠', '8折 满50元,打8折'],
  [direct('5.50'), '5.50元 面额5.50元', '5.5元 面额5.5元'],
])('texts on offer and in a form: %#', (coupon, ...expected) => {
  const texts = [offerTexts(coupon), choiceTexts(coupon)]
  expect(texts.map(({ figure, unit, condition }) => `${figure}${unit} ${condition}`)).toEqual(expected)
})
