import { release } from './orders'
import { refuse, type Body } from './route'

// What happens to an order without its buyer. Journeys play these parts.

export function confirmOrder(order: Body) {
  if (order.oi_OrderStatus !== '1') refuse('订单未支付，无法确认')
  order.oi_OutStatus = '1'
}

export function turnDown(order: Body) {
  order.oi_OutStatus = '2'
  release(order)
}

/** The time for paying has run out. */
export function lapse(order: Body) {
  order.oi_OrderStatus = '2'
  release(order)
}
