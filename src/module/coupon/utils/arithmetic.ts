import { decimalText } from '@/common/utils/numbers'
import { PARTS, termsOf, type Coupon } from './terms'

export interface Rules {
  /** In hotels a rate that is applied goes on counting below its minimum. */
  rateIgnoresMinimum?: boolean
}

export function isUsable(coupon: Coupon, totalFen: number) {
  const terms = termsOf(coupon)
  return terms !== undefined && totalFen >= terms.minimum
}

/** What a total comes to with a coupon. The texts are yuan and not rounded: the platform sets the charge. */
export function billOf(totalFen: number, coupon?: Coupon, rules: Rules = {}) {
  const total = totalFen * PARTS
  const discount = coupon ? Math.min(discountOf(coupon, totalFen, rules), total) : 0
  return { saves: discount > 0, isFree: discount === total, discount: yuan(discount), toPay: yuan(total - discount) }
}

/** In parts of a fen, so that it is a whole number for a rate too. */
function discountOf(coupon: Coupon, totalFen: number, { rateIgnoresMinimum }: Rules) {
  const terms = termsOf(coupon)
  switch (terms?.kind) {
    case 'full':
      return Math.min(Math.floor(totalFen / terms.minimum) * terms.off, terms.most) * PARTS
    case 'rate':
      return totalFen >= terms.minimum || rateIgnoresMinimum ? totalFen * (PARTS - terms.share) : 0
    case 'direct':
      return terms.off * PARTS
    default:
      return 0
  }
}

// One division of whole numbers reads back as the exact decimal; a second step would add noise.
const yuan = (parts: number) => decimalText(parts / (100 * PARTS))
