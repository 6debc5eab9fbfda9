import { OrderInfo } from '../model/OrderInfo'
import { isPast } from '../utils/dates'
import type { Json } from '../utils/json'
import { present } from '../utils/text'
import { toast } from '../utils/toast'
import { getList, getObject, type BaseHttpRep } from './BaseHttpRep'
import { token, userId } from './fields'
import { lookUp } from './lookUp'
import { NoReply } from './NoReply'
import { Refused } from './outcome'
import { request, type Request } from './request'
import { write } from './write'

/** An order without its id or number cannot be paid, so such a reply is as good as none. */
function getNewOrder(reply: BaseHttpRep) {
  const order = getObject(OrderInfo)(reply)
  if (!present(order.oi_ID) || !present(order.oi_OrderID)) throw new NoReply()
  return order
}

/** Sends a booking form as it is built. Without a reply the caller points at the order, which may have been made. */
export async function createOrder(
  body: Json,
  ask: Partial<Pick<Request<OrderInfo>, 'path' | 'loading' | 'login' | 'onRefused'>> = {},
) {
  if (isPast(`${body.use_date}`)) {
    toast('日期已过，请重新选择')
    throw new Refused()
  }
  return write({
    path: 'UserOrder/UnifiedOrder',
    loading: '',
    ...ask,
    body,
    needsUser: true,
    unknown: '',
    changes: 'orders',
    read: getNewOrder,
  })
}

export const isDeleted = (order: OrderInfo) => order.oi_IsDelete === '1'

/** One order as it is now, in a list. It may be empty, or the order deleted. */
export const lookUpOrder = (oi_ID: string, ask: Pick<Request<OrderInfo[]>, 'toast'> = {}) =>
  request({
    path: 'UserOrder/Select',
    body: { oi_ID, page: 1, rows: 1, oi_UserInfoID: userId(), token: token() },
    needsUser: true,
    ...ask,
    read: getList(OrderInfo),
  })

/** Whether a change has reached an order, when nobody has said so. */
export const lookAtOrder = ({ oi_ID, oi_OrderID }: OrderInfo, shows: (now: OrderInfo) => boolean) =>
  lookUp(
    () => lookUpOrder(oi_ID, { toast: 'never' }),
    // Asked without an id, the service may answer any order of the user.
    (found) => found.some((now) => now.oi_OrderID === oi_OrderID && shows(now)),
  )

const PAID = '1'

/** Whether an order has been paid or settled. */
export const lookUpPayment = (order: OrderInfo) =>
  lookAtOrder(order, (now) => now.oi_OrderStatus === PAID && !isDeleted(now))
