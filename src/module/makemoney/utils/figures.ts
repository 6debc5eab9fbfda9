import { format } from '@/common/utils/dates'
import { UNKNOWN, yuanText } from '@/common/utils/money'
import { decimalText, toNumber } from '@/common/utils/numbers'

/** Without the noise of doubles: 0.0035 times 100 is 0.35. */
export const scaled = (value: number, factor: number) => Number((value * factor).toPrecision(15))

/** A total of fen as yuan; one that the service leaves out is zero. */
export const rewardText = (fen?: string) => yuanText(fen || 0) || UNKNOWN

export function rateText(fraction?: string) {
  if (fraction === undefined) return '0%'
  const rate = toNumber(fraction)
  return rate === undefined ? UNKNOWN : `${decimalText(scaled(rate, 100))}%`
}

/** The award's terms of this month and the one before. */
export const termsAt = (now: Date) => ({
  thisMonth: format(now, 'yyyyMM'),
  lastMonth: format(new Date(now.getFullYear(), now.getMonth(), 0), 'yyyyMM'),
})
