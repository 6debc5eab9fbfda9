/*
 * Checks the texts and figures for rewards, rates, signs, coupons, card labels and award terms in
 * a single table. Each row holds a computed value and the one wanted. They are compared with toBe,
 * so the helpers join the fields of an object into one string.
 */
import { signed } from '@/common/utils/money'
import { DiscountUserInfo } from '@/module/coupon'
import { expect, test } from 'vitest'
import { cardLabel } from '../model/withdrawals'
import { couponBalance, couponFace } from './coupons'
import { rateText, rewardText, termsAt } from './figures'

/**
 * Relies on couponFace listing title, figure and unit in that order. An empty figure leaves two
 * spaces, as in "券名  元".
 */
const face = (json: Record<string, unknown>) =>
  Object.values(couponFace(DiscountUserInfo.fromJson({ DiscountName: '券名', ...json }))).join(' ')
/**
 * Each argument is the UseMoney of one coupon. 200000 less 1550 is 198450, as empty, missing and
 * unreadable values count as 0; 200001 gives -1, as there is no floor at zero.
 */
const balance = (...fen: (string | undefined)[]) =>
  couponBalance(fen.map((UseMoney) => DiscountUserInfo.fromJson({ UseMoney })))
/**
 * This month comes first, then the one before. 31 March is a case of its own because February has
 * no 31st: termsAt has to go by day 0 of March, which is 28 February.
 */
const terms = (now: Date) => Object.values(termsAt(now)).join(' ')

// The left-hand values are computed while the table is built, so a function that throws there
// fails the whole file and not just its row.
test.each([
  [rewardText('2536'), '25.36'],
  [rewardText('100'), '1.0'],
  [rewardText(''), '0.0'],
  [rewardText('n/a'), '--'],

  [rateText('0.0035'), '0.35%'],
  [rateText('0.07'), '7.0%'],
  [rateText('0'), '0.0%'],
  [rateText(undefined), '0%'],
  [rateText('n/a'), '--'],

  [signed('+', '12.50'), '+12.50'],
  [signed('+', '-50'), '-50'],
  [signed('-', '-50'), '-50'],
  [signed('-', undefined), '--'],

  [balance('1550', '', undefined, 'n/a'), 198_450],
  [balance('200001'), -1],

  [
    face({ DiscountType: 1, ReduceCardData: { OverMoney: 100, MinusMoney: 10, MostMinusMoney: 30 } }),
    '满100减10,最大减30 10 元',
  ],
  [face({ DiscountType: 2, SaleCardData: { FeeMoney: 0.85 } }), '券名 8 折'],
  [face({ DiscountType: 4, MoneyCardData: { MinusMoney: 5 } }), '立减5 5 元'],
  [face({ DiscountType: 1, ReduceCardData: {} }), '券名  元'],
  [face({ DiscountType: 2 }), '券名  元'],

  [cardLabel({ BankName: '工商银行', CardNo: '123456' }), '工商银行(123***456)'],
  [cardLabel({ CardNo: '12345' }), '(12345)'],

  [terms(new Date(2021, 0, 1, 0, 30)), '202101 202012'],
  [terms(new Date(2021, 2, 31)), '202103 202102'],
])('case %# reads %s', (shown, wanted) => expect(shown).toBe(wanted))
