import type { Order } from './Order'
import { onPaid, orders, release } from './orders'
import { refuse } from './route'

// What happens to an order without its buyer. Journeys play these parts.

export function confirmOrder(order: Order) {
  if (order.oi_OrderStatus !== '1') refuse('订单未支付，无法确认')
  if (order.oi_OutStatus === '2') refuse('订单已拒绝')
  order.oi_OutStatus = '1'
}

/** The tour or the ride has taken place, the fee is booked. */
export function fulfil(order: Order) {
  if (order.oi_OrderStatus !== '1') refuse('订单已退款')
  order.oi_useState = '2'
  if (order.oi_OrderTypeID === '32') for (const ticket of order.OrderDetailList) ticket.GetState = '2'
}

export function turnDown(order: Order) {
  order.oi_OutStatus = '2'
  release(order)
}

/** The time for paying has run out. */
export function lapse(order: Order) {
  order.oi_OrderStatus = '2'
  release(order)
}

/** A buyer may try several times for one thing. Once an order is paid, the others for it lapse. */
export const sellOnce = (isSameThing: (paid: Order, other: Order) => unknown) =>
  onPaid.push((paid) =>
    orders.filter((other) => other.oi_OrderStatus === '0' && isSameThing(paid, other)).forEach(lapse),
  )
