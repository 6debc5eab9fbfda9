/*
 * Places an order and pays for it: type '8' gets the data for a prepayment, while the other two
 * accepted types settle an order that costs nothing.
 */
import { chargeFor, makerOf, markPaid, orderByNumber, placeOrder } from './kit/orders'
import { prepay } from './kit/prepay'
import { ok, refuse, route } from './kit/route'
import { userOf } from './kit/users'

route('main/UserOrder/UnifiedOrder', ({ body }) => {
  const user = userOf(body)
  return ok(placeOrder(user, makerOf(body)(body, user)), '下单成功')
})

route('main/UserOrder/OrderPay', ({ body }) => {
  const { profile } = userOf(body)
  const order = orderByNumber(body.orderNo)
  if (order.oi_ID !== body.order_id || order.oi_UserInfoID !== profile.sm_ui_ID) refuse('订单不存在')
  if (body.pay_type === '8') return ok(prepay(chargeFor(order)))

  // The comparison is strict: 64 must come as a number, 65536 as text.
  if (body.pay_type !== 64 && body.pay_type !== '65536') refuse('不支持的支付方式')
  if (Number(order.oi_SellMoney) !== 0) refuse('订单金额不为0，请选择支付方式')
  markPaid(order, '免费')
  return ok(null, '支付成功')
})
