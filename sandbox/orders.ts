/*
 * Serves what a buyer does with orders already placed: list, delete, refund and confirm receipt.
 * It also plays the merchant, who confirms a paid order after a delay and, for some types, fulfils
 * it later still. The routes find the buyer's own order or line, refuse what its status fields
 * rule out, and then change it in place, so each step decides what the next may do.
 */
import { confirmOrder, fulfil } from './kit/merchant'
import type { Line, Order } from './kit/Order'
import { onPaid, ordersOf, ownLine, ownOrder, release } from './kit/orders'
import { later } from './kit/otherSide'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { checkOperator, userOf } from './kit/users'

const PAY_STATES: Body = { 0: '未支付', 1: '已支付', 2: '已失效', 3: '已作废', 8: '已退款' }
const MERCHANT_STATES: Body = { 0: '待确认', 1: '已确认', 2: '已拒绝' }
const FILTERS = ['oi_ID', 'oi_OrderID', 'oi_OrderTypeID', 'oi_OrderStatus', 'oi_OutStatus', 'oi_IsDelete'] as const
/** Tours, coaches and fees: nothing that the buyer does in the app ends them. */
const ENDED_BY_MERCHANT = ['3', '32', '4096']

// Slow enough to try a refund first, which a confirmed order no longer allows.
onPaid.push((order) =>
  later(() => {
    confirmOrder(order)
    // Nested, so that the second wait begins only after the order is confirmed.
    if (ENDED_BY_MERCHANT.includes(order.oi_OrderTypeID)) later(() => fulfil(order), 30)
  }, 10),
)

const isReceived = (order: Order) => order.oi_OrderTypeID === '8' && order.oi_GetGoodType === '1'

/**
 * Works on a copy, so the names follow the codes at the time of reading and are not stored. A
 * received order shows that in place of the merchant's state.
 */
export const withStateNames = (order: Order) => ({
  ...order,
  oi_OrderStatusName: PAY_STATES[order.oi_OrderStatus],
  oi_OutStatusName: isReceived(order) ? '已收货' : MERCHANT_STATES[order.oi_OutStatus],
})

route('main/UserOrder/Select', ({ body }) => {
  if (!body.oi_ID) checkOperator(body)
  if (body.oi_UserInfoID !== userOf(body).profile.sm_ui_ID) refuse('无权查看该用户的订单')
  // An empty filter lets everything through. The text '0' is truthy and does filter, so unpaid
  // orders can be asked for.
  const found = ordersOf(body)
    .filter((order) => FILTERS.every((key) => !body[key] || body[key] === order[key]))
    .filter((order) => order.oi_OrderName.includes(body.oi_OrderName ?? ''))
  return paged(found.map(withStateNames), body)
})

route('main/UserOrder/DeleteStatus', ({ body }) => {
  checkOperator(body)
  const order = ownOrder(body, ({ oi_OrderID }) => oi_OrderID === body.orderID)
  order.oi_IsDelete = '1'
  // An unpaid order that the merchant has not refused is released as well; any other is only
  // marked as deleted.
  if (order.oi_OrderStatus === '0' && order.oi_OutStatus !== '2') release(order)
  return ok()
})

route('main/UserOrder/ApplayRefund', ({ body }) => {
  const ticket = body.orderDetailId && ownLine(body, body.orderDetailId)
  const order = ticket ? ticket.order : ownOrder(body, ({ oi_OrderID }) => oi_OrderID === body.orderNo)
  // Comes before the next check, which would call a refunded order unpaid.
  if (order.oi_OrderStatus === '8') refuse('订单已退款，请勿重复申请')
  if (order.oi_OrderStatus !== '1') refuse('订单未支付，无法退款')
  if (order.oi_OutStatus === '2') refuse('商户已拒绝该订单，款项将原路退回')

  if (ticket) refundTicket(order, ticket.line)
  else refundOrder(order)
  return ok(null, '退款成功')
})

function refundOrder(order: Order) {
  // A restaurant takes an order back until the guests have left.
  const isRunningMeal = order.oi_OrderTypeID === '1' && order.oi_useState !== '2'
  // With `oi_useState` '1', a meal may still go back, but any other order counts as used.
  if (!isRunningMeal && order.oi_useState !== '0') refuse('订单已使用，无法退款')
  if (!isRunningMeal && order.oi_OutStatus !== '0') refuse('商户已确认订单，请联系商户退款')
  for (const line of order.OrderDetailList) line.GetState = '4'
  markRefunded(order)
}

function refundTicket(order: Order, ticket: Line) {
  // The reverse of `refundOrder`: single tickets go back only after the merchant has confirmed,
  // whole orders of this kind only before.
  if (order.oi_OutStatus !== '1') refuse('景区尚未确认订单，请整单退款')
  if (ticket.GetState !== '0') refuse('该门票已使用或已退票')
  ticket.GetState = '4'
  // Lines at '4', '4' refund the order; '2', '4' leave it paid but used up; a line still at '0'
  // changes nothing.
  if (order.OrderDetailList.every((line) => line.GetState === '4')) markRefunded(order)
  else if (order.OrderDetailList.every((line) => ['2', '4'].includes(line.GetState))) order.oi_useState = '2'
}

function markRefunded(order: Order) {
  order.oi_OrderStatus = '8'
  release(order)
}

route('main/UserOrder/SureProduct', ({ body }) => {
  const order = ownOrder(body, ({ oi_OrderID }) => oi_OrderID === body.orderNo)
  if (order.oi_OrderTypeID !== '8' || order.oi_OrderStatus !== '1') refuse('该订单无法确认收货')
  if (order.oi_OutStatus === '2') refuse('商户已拒绝该订单，款项将原路退回')
  if (isReceived(order)) refuse('订单已确认收货')
  // The first field makes `isReceived` true, and the second makes `refundOrder` refuse from then
  // on.
  Object.assign(order, { oi_GetGoodType: '1', oi_useState: '2' })
  return ok(null, '收货成功')
})

route('main/UserOrder/GetUserInTimeLevel', ({ body }) => {
  userOf(body)
  return body.AgentId ? ok({ BeginTime: '08:00', EndTime: '18:00' }) : refuse('商户不存在')
})
