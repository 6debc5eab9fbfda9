/*
 * Checks that the merchant's queued answer to a payment confirms an order only while it is still
 * paid, first when the test calls for it and then by timer.
 */
import { expect, test, vi } from 'vitest'
import '../orders'
import { anOrder, markPaid } from './orders'
import { playByItself, playOtherSide } from './otherSide'

function paidOrder() {
  const order = anOrder()
  markPaid(order)
  return order
}

test('the merchant confirms what is still paid: on command, and by itself once told to', () => {
  vi.useFakeTimers()
  const [refunded, kept] = [paidOrder(), paidOrder()]
  // The answer is already queued here, so it has to look at the status when it runs.
  refunded.oi_OrderStatus = '8'
  vi.runAllTimers()
  expect(kept.oi_OutStatus).toBe('0')
  playOtherSide()
  expect([refunded.oi_OutStatus, kept.oi_OutStatus]).toEqual(['0', '1'])

  // Nothing switches this back, so the half without timers has to come first.
  playByItself()
  const next = paidOrder()
  expect(next.oi_OutStatus).toBe('0')
  vi.runAllTimers()
  expect(next.oi_OutStatus).toBe('1')
  vi.useRealTimers()
})
