import type { OrderInfo } from '../model/OrderInfo'
import { PayReq } from '../model/PayReq'
import { isObject, type Json } from '../utils/json'
import { blank, token } from './fields'
import { lookUpPayment } from './GoHttpUtils'
import { request } from './request'
import { write } from './write'

const ask = { path: 'UserOrder/OrderPay', needsUser: true, loading: '' }

const paymentOf = ({ oi_ID, oi_OrderID }: OrderInfo, pay_type: string | number, emptyKeys: string[] = []) => ({
  token: token(),
  pay_type,
  order_id: oi_ID,
  orderNo: oi_OrderID,
  ReturnUrl: '',
  ...blank(...emptyKeys),
  openId: '',
  pay_code: '',
})

/** Asks for the parameters with which WeChat collects an order's amount. */
export const OrderPay = (order: OrderInfo) =>
  request({
    ...ask,
    body: { ...paymentOf(order, '8'), DataType: '2' },
    read: ({ data }) => PayReq.fromJson(isObject(data) ? data : {}),
  })

const settle = (order: OrderInfo, body: Json) =>
  write({ ...ask, body, toast: 'always', changes: 'orders', fate: () => lookUpPayment(order) })

/** Settles an order that costs nothing, from the payment screen. */
export const settleUnpaid = (order: OrderInfo) => settle(order, { ...paymentOf(order, '65536'), DataType: '2' })

/** Likewise, from its booking form. The businesses differ in the empty keys that they add. */
export const toOrderPay = (order: OrderInfo, emptyKeys: string[]) => settle(order, paymentOf(order, 64, emptyKeys))
