import { randomInt } from 'node:crypto'
import { pastOrders } from './pastOrders'
import type { Charge } from './prepay'
import { refuse, type Body } from './route'
import { newId, state } from './state'
import { dateTime, day, slashedDay } from './time'
import { READY, userOf, type User } from './users'

/** An unpaid order of the ready account, as the services write it. */
export function anOrder(differences: Body = {}): Body {
  const id = newId()
  const price = differences.oi_SellMoney ?? '6000'
  return {
    oi_ID: id,
    oi_OrderID: `${day().replaceAll('-', '')}${id}`,
    oi_UserInfoID: READY.id,
    oi_OrderName: '成人票',
    oi_OrderTypeID: '4',
    oi_OrderStatus: '0',
    oi_OutStatus: '0',
    oi_useState: '0',
    oi_IsDelete: '0',
    oi_commentState: '0',
    oi_Number: '1',
    oi_SellMoney: price,
    sum_price: price,
    oi_UseTime: slashedDay(day(1)),
    oi_CreateTime: dateTime(),
    ...differences,
  }
}

/** Every order of every business, the newest first. */
export const orders = state(() => pastOrders().map((order) => anOrder(order)))

export const orderByNumber = (orderNo: unknown) =>
  orders.find((order) => order.oi_OrderID === orderNo && order.oi_IsDelete === '0') ?? refuse('订单不存在')

/** The orders of the user whose token a request carries. */
export function ordersOf(body: Body) {
  const { sm_ui_ID } = userOf(body).profile
  return orders.filter((order) => order.oi_UserInfoID === sm_ui_ID)
}

export const ownOrder = (body: Body, isMeant: (order: Body) => boolean) =>
  ordersOf(body).find((order) => order.oi_IsDelete === '0' && isMeant(order)) ?? refuse('订单不存在')

export function ownLine(body: Body, id: unknown): { order: Body; line: Body } {
  const lineOf = (order: Body) => order.OrderDetailList?.find((line: Body) => line.Id === id)
  const order = ownOrder(body, lineOf)
  return { order, line: lineOf(order) }
}

/** How each business turns its booking form into an order, by the form's `SysType`. */
export const orderMakers = new Map<string, (form: Body, user: User) => Body>()

/** What businesses do when an order is cancelled, refunded or void, such as giving its coupon back. */
export const onRelease: ((order: Body) => void)[] = []

export const release = (order: Body) => onRelease.forEach((giveBack) => giveBack(order))

function checkPayable(order: Body) {
  if (order.oi_OrderStatus === '1') refuse('订单已支付，请勿重复支付')
  if (order.oi_OrderStatus !== '0' || order.oi_OutStatus === '2') refuse('订单已失效，无法支付')
}

export function markPaid(order: Body, PayWayName = '微信支付') {
  checkPayable(order)
  Object.assign(order, { oi_OrderStatus: '1', pay_time: dateTime(), PayWayName })
  order.evidence_code ||= String(randomInt(100_000, 1_000_000))
}

/** The order as WeChat collects it. */
export function chargeFor(order: Body): Charge {
  checkPayable(order)
  return { name: order.oi_OrderName, fen: Number(order.oi_SellMoney), onPaid: () => markPaid(order) }
}
