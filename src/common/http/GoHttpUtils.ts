import { DeliveryAddressInfo } from '../model/DeliveryAddressInfo'
import { OrderInfo } from '../model/OrderInfo'
import { present } from '../utils/text'
import { getList, getObject, type BaseHttpRep } from './BaseHttpRep'
import { tokens, userId } from './fields'
import type { Json } from '../utils/json'
import { NoReply } from './NoReply'
import { request } from './request'

/** The user's default address, as a list of at most one. */
export const getShippingAddress = () =>
  request({
    path: 'Receiving/Select',
    body: { user_id: userId(), rows: 1, page: 1, defaults: '1', ...tokens() },
    loading: '',
    delay: 500,
    read: getList(DeliveryAddressInfo),
  })

/** An order without a number cannot be paid, so such a reply is as good as none. */
export function getNewOrder(reply: BaseHttpRep) {
  const order = getObject(OrderInfo)(reply)
  if (!present(order.oi_OrderID)) throw new NoReply()
  return order
}

export const createOrder = (order: Json) =>
  request({ path: 'UserOrder/UnifiedOrder', body: { ...order, ...tokens() }, loading: '', read: getNewOrder })

/** Settles an order that costs nothing. */
export const toOrderPay = ({ oi_ID, oi_OrderID }: OrderInfo) =>
  request({
    path: 'UserOrder/OrderPay',
    body: {
      pay_type: 64,
      order_id: oi_ID,
      orderNo: oi_OrderID,
      ReturnUrl: '',
      operType: '',
      openId: '',
      pay_code: '',
      ...tokens(),
    },
    loading: '',
    toast: 'always',
  })
