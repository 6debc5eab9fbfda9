import { expect, test, vi } from 'vitest'
import { cashier } from './cashier'

vi.mock('../phone/app', () => ({ onResume: () => () => {} }))
vi.mock('../widget/MyDialog', () => ({ showCommonDialog: async () => false }))

/** Each time as on a new screen. */
const pay = (parties: string, answer: boolean | Promise<boolean>) =>
  cashier(parties).collectInWeChat(async () => answer)
const mayPay = (parties: string) => cashier(parties).mayPay()

test('a payment without an answer is asked about until a later one succeeds, and only between the same two', async () => {
  void pay('me shop', new Promise(() => {}))
  await pay('me shop', false)
  await pay('me farm', true)
  expect(await mayPay('me shop')).toBe(false)
  expect(await mayPay('you shop')).toBe(true)
  await pay('me shop', true)
  expect(await mayPay('me shop')).toBe(true)
})

test('an answer that comes late ends the doubt', async () => {
  let cancel!: () => void
  const paying = pay('me shop', new Promise((answer) => (cancel = () => answer(false))))
  expect(await mayPay('me shop')).toBe(false)
  cancel()
  await paying
  expect(await mayPay('me shop')).toBe(true)
})
