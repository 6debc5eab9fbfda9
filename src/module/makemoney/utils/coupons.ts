import { getDouble, toNumber } from '@/common/utils/numbers'
import { present } from '@/common/utils/text'
import type { DiscountUserInfo } from '@/module/coupon'
import { scaled } from './figures'

/** In fen: what a user may save by coupons in all. */
const ALLOWANCE = 200_000

export const couponBalance = (used: DiscountUserInfo[]) =>
  used.reduce((left, { UseMoney }) => left - getDouble(UseMoney), ALLOWANCE)

/** A coupon without its terms, or of an unknown kind, has its name and no figure. */
export function couponFace(coupon: DiscountUserInfo) {
  const { DiscountType: type, DiscountName: name, ReduceCardData: full, MoneyCardData: direct } = coupon
  const rate = toNumber(coupon.SaleCardData?.FeeMoney)

  if (type === 1 && full && [full.OverMoney, full.MinusMoney, full.MostMinusMoney].every(present)) {
    const title = `满${full.OverMoney}减${full.MinusMoney},最大减${full.MostMinusMoney}`
    return { title, figure: full.MinusMoney, unit: '元' }
  }
  if (type === 2 && rate !== undefined) return { title: name, figure: String(Math.trunc(scaled(rate, 10))), unit: '折' }
  if (type === 4 && direct && present(direct.MinusMoney))
    return { title: `立减${direct.MinusMoney}`, figure: direct.MinusMoney, unit: '元' }
  return { title: name, figure: '', unit: '元' }
}
