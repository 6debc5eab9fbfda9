/*
 * Checks when a payment leaves a doubt behind that makes `mayPay` ask before the next one between
 * the same parties.
 */
import { expect, test, vi } from 'vitest'
import { FlowEnded } from '../navigation/flow'
import { cashier } from './cashier'

vi.mock('../phone/app', () => ({ onResume: () => () => {} }))
// The user always declines, so `mayPay` gives false where it asked and true where it had no need
// to.
vi.mock('../widget/MyDialog', () => ({ showCommonDialog: async () => false }))

/** Each time as on a new screen. */
const pay = (parties: string, answer: boolean | Promise<boolean>) =>
  cashier(parties).collectInWeChat(async () => answer)
/**
 * A new cashier each time, so the doubt must be kept outside it, by parties.
 */
const mayPay = (parties: string) => cashier(parties).mayPay()

test('a payment without an answer is asked about until a later one succeeds, and only between the same two', async () => {
  // Never settles, so it can't be awaited.
  void pay('me shop', new Promise(() => {}))
  // An answer of false to a later payment doesn't settle the earlier one.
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

test('an answer that comes when its screen has been left reaches nobody, so the next payment is asked about', async () => {
  await expect(pay('me inn', Promise.reject(new FlowEnded()))).rejects.toBeInstanceOf(FlowEnded)
  expect(await mayPay('me inn')).toBe(false)
})
