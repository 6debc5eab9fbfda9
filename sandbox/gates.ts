/*
 * Issues check-in codes for tickets and plays the gate that reads them. A request stores a fresh
 * code and schedules its reading, so the ticket becomes used without a real gate. Reading marks
 * the ticket and then updates its order.
 */
import { randomBytes } from 'node:crypto'
import type { Line, Order } from './kit/Order'
import { ownLine } from './kit/orders'
import { later } from './kit/otherSide'
import { ok, refuse, route } from './kit/route'
import { state } from './kit/state'

/** The newest check-in code of each ticket, by the ticket's id. */
const codes = state((): Record<string, { code: string; order: Order; ticket: Line }> => ({}))

const isUnused = ({ GetState }: Line) => GetState === '0' || GetState === '1'

route('main/Api/GetAutoCheckNo', ({ body }) => {
  const { order, line: ticket } = ownLine(body, body.OrderDetailId)
  if (ticket.GetState === '2') refuse('该门票已检票')
  if (!isUnused(ticket)) refuse('该门票已作废或已退票')
  if (order.oi_OrderStatus !== '1' || order.oi_OutStatus !== '1') refuse('景区尚未确认订单')

  const code = `${ticket.Id}${randomBytes(6).toString('hex').toUpperCase()}`
  // Replaces the ticket's earlier code, so a reading still scheduled for that one is refused.
  codes[ticket.Id] = { code, order, ticket }
  later(() => checkTicket(code), 20)
  return ok({ CheckCode: code })
})

/** The gate reads a code. */
export function checkTicket(read: unknown) {
  const { order, ticket } = Object.values(codes).find(({ code }) => code === read) ?? refuse('检票码已失效')
  if (!isUnused(ticket)) refuse('该门票已使用或已退票')
  ticket.GetState = '2'
  // Must follow the ticket's change: the order becomes '2' only when no line is left unused.
  order.oi_useState = order.OrderDetailList.some(isUnused) ? '1' : '2'
}
