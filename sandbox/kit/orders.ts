import { randomInt } from 'node:crypto'
import type { Draft, Line, Order } from './Order'
import { pastOrders } from './pastOrders'
import type { Charge } from './prepay'
import { refuse, type Body } from './route'
import { newId, state } from './state'
import { dateTime, day, slashedDay } from './time'
import { READY, userOf, type User } from './users'

/** An unpaid order of the ready account, as the services write it. */
export function anOrder(differences: Draft = {}): Order {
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
    OrderDetailList: [],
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

export const ownOrder = (body: Body, isMeant: (order: Order) => boolean) =>
  ordersOf(body).find((order) => order.oi_IsDelete === '0' && isMeant(order)) ?? refuse('订单不存在')

export function ownLine(body: Body, id: unknown): { order: Order; line: Line } {
  const lineOf = (order: Order) => order.OrderDetailList.find((line) => line.Id === id)
  const order = ownOrder(body, (order) => Boolean(lineOf(order)))
  return { order, line: lineOf(order)! }
}

/** A buyer's own unpaid order keeps nothing from them. */
export const isFreeFor = (buyer: string | undefined, order: Order) =>
  order.oi_OrderStatus === '0' && order.oi_UserInfoID === buyer

/** What a business has sold, as a buyer sees it. Whatever is cancelled, lapses or is refunded is on sale again. */
export const soldLines = (type: string, buyer?: string) =>
  orders
    .filter((order) => order.oi_IsDelete === '0' && ['0', '1'].includes(order.oi_OrderStatus))
    .filter((order) => !isFreeFor(buyer, order))
    .filter((order) => order.oi_OrderTypeID === type && order.oi_OutStatus !== '2')
    .flatMap((order) => order.OrderDetailList)
    .filter(({ GetState }) => GetState !== '4')

export function placeOrder({ profile }: User, draft: Draft) {
  const order = anOrder({ oi_UserInfoID: profile.sm_ui_ID, ...draft })
  orders.unshift(order)
  return order
}

type Maker = (form: Body, user: User) => Draft
const makers: { isMine: (form: Body) => unknown; make: Maker }[] = []

/** All booking forms go to one address. A business says which are its own, and how they become orders. */
export const takeOrders = (isMine: (form: Body) => unknown, make: Maker) => void makers.push({ isMine, make })

export function makerOf(form: Body): Maker {
  const [maker, rival] = makers.filter(({ isMine }) => isMine(form))
  if (rival) throw new Error(`Two businesses take the form ${JSON.stringify(form)}`)
  return maker?.make ?? refuse('不支持的订单类型')
}

/** What businesses do when an order has been paid. */
export const onPaid: ((order: Order) => void)[] = []

/** What businesses do when an order is cancelled, refunded or void, such as giving its coupon back. */
export const onRelease: ((order: Order) => void)[] = []

export const release = (order: Order) => onRelease.forEach((giveBack) => giveBack(order))

function checkPayable(order: Order) {
  if (order.oi_OrderStatus === '1') refuse('订单已支付，请勿重复支付')
  if (order.oi_OrderStatus !== '0' || order.oi_OutStatus === '2') refuse('订单已失效，无法支付')
}

export function markPaid(order: Order, PayWayName = '微信支付') {
  checkPayable(order)
  Object.assign(order, { oi_OrderStatus: '1', pay_time: dateTime(), PayWayName })
  order.evidence_code ||= String(randomInt(100_000, 1_000_000))
  for (const act of onPaid) act(order)
}

/** The order as WeChat collects it. */
export function chargeFor(order: Order): Charge {
  checkPayable(order)
  return { name: order.oi_OrderName, fen: Number(order.oi_SellMoney), onPaid: () => markPaid(order) }
}
