import type { OrderInfo } from '../model/OrderInfo'
import { PayReq } from '../model/PayReq'
import { isObject } from '../utils/json'
import { token } from './fields'
import { lookUpPayment } from './GoHttpUtils'
import { request } from './request'
import { write } from './write'

export const PayType = { weChat: '8', free: '65536' } as const

/** Asks for WeChat's parameters, or settles an order that costs nothing, whose reply need not carry any. */
export const OrderPay = (order: OrderInfo, payType: (typeof PayType)[keyof typeof PayType]) =>
  (payType === PayType.free ? write : request)({
    path: 'UserOrder/OrderPay',
    body: {
      token: token(),
      pay_type: payType,
      order_id: order.oi_ID,
      orderNo: order.oi_OrderID,
      ReturnUrl: '',
      openId: '',
      pay_code: '',
      DataType: '2',
    },
    needsUser: true,
    loading: '',
    fate: () => lookUpPayment(order),
    read: ({ data }) => PayReq.fromJson(isObject(data) ? data : {}),
  })
