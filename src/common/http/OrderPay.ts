import type { OrderInfo } from '../model/OrderInfo'
import { PayReq } from '../model/PayReq'
import { token } from './fields'
import { isObject } from '../utils/json'
import { request } from './request'
import { write } from './write'

export const PayType = { weChat: '8', free: '65536' } as const

/** Asks for WeChat's parameters, or settles an order that costs nothing, whose reply need not carry any. */
export const OrderPay = ({ oi_ID, oi_OrderID }: OrderInfo, payType: (typeof PayType)[keyof typeof PayType]) =>
  (payType === PayType.free ? write : request)({
    path: 'UserOrder/OrderPay',
    body: {
      token: token(),
      pay_type: payType,
      order_id: oi_ID,
      orderNo: oi_OrderID,
      ReturnUrl: '',
      openId: '',
      pay_code: '',
      DataType: '2',
    },
    needsUser: true,
    loading: '',
    read: ({ data }) => PayReq.fromJson(isObject(data) ? data : {}),
  })
