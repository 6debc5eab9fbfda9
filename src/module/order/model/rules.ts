import type { OrderInfo } from '@/common/model/OrderInfo'
import { yuanText } from '@/common/utils/money'
import { joined, placeOf, present } from '@/common/utils/text'
import { businesses, otherBusiness, type Stage } from './businesses'
import {
  isAwaited,
  isConfirmed,
  isInUse,
  isLapsed,
  isPaid,
  isRefunded,
  isReviewed,
  isUnpaid,
  isUnused,
  isUsed,
} from './states'

const businessOf = (order: OrderInfo) => businesses.get(order.oi_OrderTypeID ?? '') ?? otherBusiness

export const typeName = (type: string) => businesses.get(type)?.name ?? '全部订单'

/** The actions that an order's state allows, on its card or in its details. */
export const offersOf = (order: OrderInfo, place: 'card' | 'details') =>
  businessOf(order)[place].filter((offer) => offer.when(order))

/** Once an order is paid, what matters is what the merchant says. */
export const statusTitle = (order: OrderInfo) =>
  present(isPaid(order) ? order.oi_OutStatusName : order.oi_OrderStatusName)

function stageOf(order: OrderInfo): Stage | undefined {
  if (isUnpaid(order)) return 'unpaid'
  if (isLapsed(order)) return 'lapsed'
  // The merchant's confirmation outlives a refund, and must not pass for a booking that still holds.
  if (isRefunded(order)) return undefined
  if (isPaid(order) && isAwaited(order)) return 'awaiting'
  if (isConfirmed(order) && isUnused(order)) return 'confirmed'
  if (isInUse(order)) return 'inUse'
  if (isReviewed(order)) return 'reviewed'
  if (isUsed(order)) return 'used'
}

export function bannerOf(order: OrderInfo): string | undefined {
  const stage = stageOf(order)
  return stage && businessOf(order).banners?.[stage]
}

export const arrivalText = (order: OrderInfo) => (isUnused(order) ? '正常' : isInUse(order) ? '到店' : '离店')

/** A date without its time. */
export const dayOf = (date?: string) => present(date)?.split(/[ T]/)[0]

export const dayOfUse = (order: OrderInfo) => dayOf(order.oi_UseTime)

/** The title of a question says what it is about. It is short enough that what tells it from its like is never cut off. */
export const titleOf = (name = '', mark = '') =>
  [name.length > 20 ? `${name.slice(0, 19)}…` : name, mark].filter(present).join(' ') || undefined

export const addressOf = ({ tradeInfo: at }: OrderInfo) =>
  at && placeOf(at.ProviceName, at.CityName, at.CountyName, at.sm_ai_Address)

/** An amount as `write` puts it. One that the service has left out is not shown as free. */
export const priceText = (fen: string, write: (fen: string) => string) => (yuanText(fen) ? `￥${write(fen)}` : '-')

export const totalText = ({ sum_price }: OrderInfo) => priceText(sum_price, yuanText)

export const amountText = (fen?: string) => `￥${yuanText(fen)}`

export const discountText = ({ DiscountData: coupon }: OrderInfo) =>
  joined(coupon?.Name, ' | ', coupon?.DiscountTypeName, ' | 优惠:', yuanText(coupon?.UseMoney) || '0', '元')
