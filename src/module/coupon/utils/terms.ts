import { yuanToFen } from '@/common/utils/money'
import { toNumber } from '@/common/utils/numbers'
import type { DiscountInfo } from '../model/DiscountInfo'
import type { DiscountUserInfo } from '../model/DiscountUserInfo'

export type Coupon = DiscountInfo | DiscountUserInfo

/** Rates are counted in ten-thousandths, and so are the fractions of a fen that they leave. */
export const PARTS = 10_000

/** Whole numbers throughout: amounts in fen, the share to pay in parts. */
type Terms = { minimum: number } & (
  { kind: 'full'; off: number; most: number } | { kind: 'rate'; share: number } | { kind: 'direct'; off: number }
)

/** None for a coupon of an unknown kind, or whose terms make no sense. */
export function termsOf({ DiscountType, ReduceCardData, SaleCardData, MoneyCardData }: Coupon): Terms | undefined {
  switch (Number(DiscountType)) {
    case 1: {
      const minimum = yuanToFen(ReduceCardData?.OverMoney)
      const off = yuanToFen(ReduceCardData?.MinusMoney)
      const most = yuanToFen(ReduceCardData?.MostMinusMoney)
      return minimum && off !== undefined && most !== undefined ? { kind: 'full', minimum, off, most } : undefined
    }
    case 2: {
      const minimum = yuanToFen(SaleCardData?.SmallestCost)
      const share = Math.round((toNumber(SaleCardData?.FeeMoney) ?? -1) * PARTS)
      return minimum !== undefined && share >= 0 && share <= PARTS ? { kind: 'rate', minimum, share } : undefined
    }
    case 4: {
      const off = yuanToFen(MoneyCardData?.MinusMoney)
      return off === undefined ? undefined : { kind: 'direct', minimum: 0, off }
    }
  }
}
