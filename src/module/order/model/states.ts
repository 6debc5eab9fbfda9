/*
 * Answers yes-or-no questions about an order from its payment, merchant and use codes, which are
 * separate fields and can hold in many combinations. The simple predicates compare one field each,
 * and the later ones are built from them, so a change to a simple one carries over into the
 * banner, the deletion warning and the refund rule.
 */
import type { OrderInfo } from '@/common/model/OrderInfo'
import { getDouble } from '@/common/utils/numbers'
import { MerchantState, PayState, UseState } from './codes'

export const isUnpaid = (order: OrderInfo) => order.oi_OrderStatus === PayState.unpaid
export const isPaid = (order: OrderInfo) => order.oi_OrderStatus === PayState.paid
export const isRefunded = (order: OrderInfo) => order.oi_OrderStatus === PayState.refunded

export const isAwaited = (order: OrderInfo) => order.oi_OutStatus === MerchantState.awaiting
export const isConfirmed = (order: OrderInfo) => order.oi_OutStatus === MerchantState.confirmed
const isTurnedDown = (order: OrderInfo) => order.oi_OutStatus === MerchantState.turnedDown

export const isUnused = (order: OrderInfo) => order.oi_useState === UseState.unused
export const isInUse = (order: OrderInfo) => order.oi_useState === UseState.inUse
export const isUsed = (order: OrderInfo) => order.oi_useState === UseState.used
export const isReceived = (order: OrderInfo) => order.oi_GetGoodType === '1'

export const isUnpaidOpen = (order: OrderInfo) => isUnpaid(order) && !isTurnedDown(order)

/**
 * The amount must be above zero, so a free booking that counts as paid is neither refundable nor
 * owed.
 */
const isPaidAhead = (order: OrderInfo) => isPaid(order) && isUnused(order) && getDouble(order.sum_price) > 0

export const isRefundable = (order: OrderInfo) => isPaidAhead(order) && isAwaited(order)

/** Paid for and still to come: whoever deletes it loses the money. */
export const isOwed = (order: OrderInfo) => isPaidAhead(order) && !isTurnedDown(order) && !isReceived(order)

export const isReviewable = (order: OrderInfo) => isPaid(order) && isUsed(order) && order.oi_commentState === '0'

export const isReviewed = (order: OrderInfo) => isUsed(order) && getDouble(order.oi_commentState) > 0

const isVoid = (order: OrderInfo) =>
  order.oi_OrderStatus === PayState.lapsed || order.oi_OrderStatus === PayState.voided

/**
 * Can be true together with `isPaid` or `isUnpaid`, because a merchant may turn an order down in
 * either state. Callers that tell these cases apart depend on which they test first.
 */
export const isLapsed = (order: OrderInfo) => isVoid(order) || isTurnedDown(order)

/** What the merchant has said counts no more. */
export const isOver = (order: OrderInfo) => isVoid(order) || isRefunded(order)

/** Dishes are ordered and taken back from the phone, until the restaurant has confirmed a booked table. */
export const isOpenMeal = (order: OrderInfo) => !isOver(order) && !(isConfirmed(order) && order.isBook === '1')
