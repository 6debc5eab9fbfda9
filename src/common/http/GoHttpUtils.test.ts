/*
 * Runs createOrder against a stubbed fetch and checks the outcome it settles on. A reply has to
 * name both the order's id and its number to count as done, and a day before today is turned down
 * before anything is sent.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Constant } from '../constant/Constant'
import { UserInfo } from '../model/UserInfo'
import { addDays, format, today } from '../utils/dates'
import { shownToast } from '../utils/toast'
import { createOrder } from './GoHttpUtils'
import { outcomeOf } from './outcome'

beforeEach(() => {
  Constant.userInfo = UserInfo.fromJson({ token: 'key' })
  shownToast.value = undefined
})
afterEach(() => (Constant.userInfo = undefined))

function answerWith(order: string) {
  const text = async () => `{"resultcode":"200","data":${order}}`
  const sent = vi.fn(async () => ({ status: 200, text }))
  vi.stubGlobal('fetch', sent)
  return sent
}

test.each(['{"oi_ID":"7"}', '{"oi_OrderID":"1"}'])(
  'the order %s cannot be paid, and may have been made',
  async (order) => {
    // Each reply lacks one of the two, so getNewOrder throws NoReply despite resultcode 200.
    answerWith(order)
    expect(await outcomeOf(createOrder({}))).toBe('unknown')
  },
)

test.each([
  [format(today()), 'done', undefined],
  ['', 'done', undefined],
  [format(addDays(today(), -1)), 'refused', '日期已过，请重新选择'],
])('an order for the day "%s" is %s', async (use_date, outcome, told) => {
  const sent = answerWith('{"oi_ID":"7","oi_OrderID":"1"}')
  expect(await outcomeOf(createOrder({ use_date }))).toBe(outcome)
  // A refusal here means that fetch never ran: 0 calls and a toast, against 1 call and none.
  expect([sent.mock.calls.length, shownToast.value?.text]).toEqual([outcome === 'done' ? 1 : 0, told])
})
