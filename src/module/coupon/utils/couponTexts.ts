import { yuanText } from '@/common/utils/money'
import { PARTS, termsOf, type Coupon } from './terms'

export interface CouponTexts {
  figure: string
  unit: string
  condition: string
}

/** 8 for a share of 0.85. */
export const tenthsOf = (share: number) => String(Math.floor((share * 10) / PARTS))

/** On a details screen, with the amounts as the service wrote them. */
export const offerTexts = (coupon: Coupon) =>
  textsOf(
    coupon,
    (_, written) => written,
    (tenths) => `可享受${tenths}折优惠`,
  )

/** In a booking form, with the amounts written like the form's own unless `asWritten`. */
export const choiceTexts = (coupon: Coupon, asWritten = false) =>
  textsOf(
    coupon,
    (fen, written) => (asWritten ? written : yuanText(fen)),
    (tenths) => `打${tenths}折`,
  )

/** On a hotel's fee sheet. A direct reduction that is worth more than the order shows only what it takes off. */
export function appliedText(coupon: Coupon, { discount }: { discount: string }) {
  const { figure } = offerTexts(coupon)
  const texts = {
    full: `满减优惠劵：￥${figure}元`,
    rate: `折扣优惠劵：${figure}折`,
    direct: `立减优惠劵：￥${Number(discount) < Number(figure) ? discount : figure}元`,
  }
  const terms = termsOf(coupon)
  return terms ? texts[terms.kind] : ''
}

function textsOf(
  coupon: Coupon,
  amount: (fen: number, written: string) => string,
  rate: (tenths: string) => string,
): CouponTexts {
  const terms = termsOf(coupon)
  switch (terms?.kind) {
    case 'full': {
      const { OverMoney, MinusMoney, MostMinusMoney } = coupon.ReduceCardData!
      const figure = amount(terms.off, MinusMoney)
      const condition = `满${amount(terms.minimum, OverMoney)}元,减${figure}元,最多可减${amount(terms.most, MostMinusMoney)}元`
      return { figure, unit: '元', condition }
    }
    case 'rate': {
      const figure = tenthsOf(terms.share)
      return { figure, unit: '折', condition: `满${coupon.SaleCardData!.SmallestCost}元,${rate(figure)}` }
    }
    case 'direct': {
      const figure = amount(terms.off, coupon.MoneyCardData!.MinusMoney)
      return { figure, unit: '元', condition: `面额${figure}元` }
    }
    default:
      return { figure: '', unit: '', condition: '' }
  }
}
