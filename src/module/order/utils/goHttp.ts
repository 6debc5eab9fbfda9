/*
 * Sends the order requests of the user: listing, deleting, refunding, confirming receipt, and
 * fetching arrival times or a check-in code. The four that alter an order go through one `change`
 * helper, and each hands it a way to look the order up again and see whether the change took
 * effect. Deletions also leave their order number in a shared set, which outlives a single screen.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { blank, operator, token, tokens, userId } from '@/common/http/fields'
import { isDeleted, lookAtOrder, lookUpOrder } from '@/common/http/GoHttpUtils'
import { lookUp, type Fate } from '@/common/http/lookUp'
import { outcomeOf } from '@/common/http/outcome'
import { request } from '@/common/http/request'
import { write } from '@/common/http/write'
import { OrderInfo, type OrderDetailList } from '@/common/model/OrderInfo'
import { record, text } from '@/common/model/record'
import type { Json } from '@/common/utils/json'
import { AppointmentTimeInfo } from '../model/AppointmentTimeInfo'
import { LineState } from '../model/codes'
import { isReceived, isRefunded } from '../model/states'
import { lookAtLine } from './lookAtLine'

export const PAGE_SIZE = 10

/** An empty text stands for all. */
export interface OrderFilter {
  type: string
  status: string
  name: string
}

/**
 * Only the type, status, name and page vary; the other criteria are fixed. An empty filter text
 * goes out as it is and so narrows nothing.
 */
export const getOrders = ({ type, status, name }: OrderFilter, page: number) =>
  request({
    path: 'UserOrder/Select',
    body: {
      ...operator(),
      token: token(),
      oi_UserInfoID: userId(),
      page,
      rows: PAGE_SIZE,
      ...blank('oi_ID', 'out_order_id', 'StoreFrontId', 'oi_AgentInfoID'),
      oi_OrderTypeID: type,
      oi_OrderID: '',
      oi_OrderStatus: status,
      oi_OutStatus: '',
      oi_IsDelete: '0',
      ...blank('oi_IsBalance', 'oi_commentState', 'oi_MakeBillState', 'oi_GetGoodType', 'oper_id'),
      ...blank('evidence_code', 'income_state', 'create_from', 'create_to'),
      oi_OrderName: name,
      ...blank('oi_MerchantName', 'pay_way', 'sellprice_from', 'sellprice_to', 'paytime_from', 'TickType'),
    },
    needsUser: true,
    read: getList(OrderInfo),
  })

/**
 * `fate` is a function, so that the order is looked up when the answer is needed and not before
 * the change is sent.
 */
const change = (path: string, loading: string, body: Json, fate: () => Promise<Fate>) =>
  write({ path, body, loading, needsUser: true, toast: 'always', changes: 'orders', fate })

/** The numbers of those that the user has deleted, or may have, in whichever screen. */
export const deletedOrders = new Set<string>()

/** Cancels an unpaid order, and deletes any other. */
export async function deleteOrder(order: OrderInfo) {
  const body = { ...operator(), token: token(), orderID: order.oi_OrderID }
  // The promise is kept, not awaited here, because it is used twice: once for its outcome and once
  // as the result. A second call would send the deletion again.
  const deletion = change('UserOrder/DeleteStatus', '正在删除...', body, () => lookWhetherGone(order))
  // An unknown outcome counts as well, since the order may be gone although no reply came. Only a
  // refusal proves that it is still there.
  if ((await outcomeOf(deletion)) !== 'refused') deletedOrders.add(order.oi_OrderID)
  return deletion
}

/** The service may go on listing a deleted order as such, or not at all. */
const lookWhetherGone = ({ oi_ID, oi_OrderID }: OrderInfo) =>
  lookUp(
    () => lookUpOrder(oi_ID, { toast: 'never' }),
    (found) => found.every((now) => now.oi_OrderID === oi_OrderID && isDeleted(now)),
  )

/**
 * Refunds the whole order. The path is the same as for a single ticket, and `orderNo` instead of
 * `orderDetailId` makes the difference.
 */
export const OrderRefund = (order: OrderInfo) =>
  change('UserOrder/ApplayRefund', '正在申请...', { token: token(), orderNo: order.oi_OrderID }, () =>
    lookAtOrder(order, isRefunded),
  )

/** Refunds one ticket. */
export const ApplayRefund = (order: OrderInfo, ticket: OrderDetailList) =>
  change('UserOrder/ApplayRefund', '正在提交数据...', { token: token(), orderDetailId: ticket.Id }, () =>
    lookAtLine(order, ticket, ({ GetState }) => GetState === LineState.refunded),
  )

/**
 * Took effect once the order reads as received, which is its `oi_GetGoodType` being '1'.
 */
export const SureProduct = (order: OrderInfo) =>
  change('UserOrder/SureProduct', '正在提交...', { token: token(), orderNo: order.oi_OrderID }, () =>
    lookAtOrder(order, isReceived),
  )

export const GetUserInTimeLevel = (AgentId: string | undefined) =>
  request({
    path: 'UserOrder/GetUserInTimeLevel',
    body: { AgentId, token: token() },
    needsUser: true,
    toast: 'never',
    read: ({ data }) => AppointmentTimeInfo.read(data),
  })

const CheckNo = record({ CheckCode: text })

/** A new check-in code for one ticket, or why there is none. */
export async function GetAutoCheckNo(OrderDetailId: string | undefined, loading?: string) {
  // Stands unless the service refuses with a text of its own, as when no reply comes at all.
  let refusal = '请求失败'
  const found = await request({
    path: 'Api/GetAutoCheckNo',
    body: { OrderDetailId, ...tokens() },
    loading,
    onRefused(reply) {
      refusal = reply.resultcontent
      return false
    },
    read: ({ data }) => CheckNo.read(data),
  })
  // `refusal` is filled even on success, so a caller has to look at `code` first.
  return { code: found?.CheckCode, refusal }
}
