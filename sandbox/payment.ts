import { anOrder, orderMakers, orders } from './kit/orders'
import { ok, refuse, route } from './kit/route'
import { userOf } from './kit/users'

route('main/UserOrder/UnifiedOrder', ({ body }) => {
  const user = userOf(body)
  const make = orderMakers.get(String(body.SysType)) ?? refuse('不支持的订单类型')
  const order = anOrder({ oi_UserInfoID: user.profile.sm_ui_ID, ...make(body, user) })
  orders.unshift(order)
  return ok(order, '下单成功')
})
