/*
 * Runs `isRead` against real `useLoad` loads and checks both what it returns and what it toasts. A
 * load asks as soon as it is made, and again when `isRead` finds it failed, so the tests prepare
 * replies for both. The toast is shared by the tests and is therefore emptied before each.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { NoReply } from '../../http/NoReply'
import { shownToast } from '../../utils/toast'
import { isRead } from './isRead'
import { useLoad } from './useLoad'

beforeEach(() => void (shownToast.value = undefined))

const loaded = (load: () => Promise<unknown>, refused?: unknown) => effectScope().run(() => useLoad(load, { refused }))!
/**
 * Resolving with undefined counts as a refusal, which `refused` may stand in for; rejecting with
 * `NoReply` does not.
 */
const refusal = async () => undefined
const noReply = () => Promise.reject(new NoReply())

test('nothing is sent while a part is on its way or has failed, and what has failed is asked for again', async () => {
  const answers = [undefined, ['上午场']]
  const slots = loaded(async () => answers.shift())
  const coupons = loaded(async () => [])
  expect(isRead(coupons, slots)).toBe(false)
  expect(shownToast.value?.text).toBe('获取数据中...')

  await vi.waitFor(() => expect(slots.state).toBe('failed'))
  // This call returns false but also starts the reload, which takes the second answer off the
  // queue.
  expect(isRead(coupons, slots)).toBe(false)
  await vi.waitFor(() => expect(slots.value).toEqual(['上午场']))
  shownToast.value = undefined
  expect(isRead(coupons, slots)).toBe(true)
  expect(shownToast.value).toBeUndefined()
})

test('what stands from before a reload that failed does not pass for read', async () => {
  const answers = [['林小满'], undefined]
  const people = loaded(async () => answers.shift())
  await vi.waitFor(() => expect(people.state).toBe('done'))
  await people.reload()
  expect([people.value, isRead(people)]).toEqual([['林小满'], false])
})

test.each([
  ['a refusal says that there are none', [refusal], [], true],
  ['a missing reply says nothing', [noReply], undefined, false],
  ['a service that refuses for a moment takes nothing away', [async () => ['林小满'], refusal], ['林小满'], false],
])('%s', async (_, replies, value, passes) => {
  const people = loaded(() => replies.shift()!(), [])
  await vi.waitFor(() => expect(people.state).not.toBe('loading'))
  if (replies.length) await people.reload()
  // `isRead` asks again for what has failed, so the emptied queue needs one more function to call.
  replies.push(noReply)
  expect([people.value, isRead(people)]).toEqual([value, passes])
})

test('what fails again says so', async () => {
  const rooms = loaded(noReply)
  await vi.waitFor(() => expect(rooms.state).toBe('failed'))
  isRead(rooms)
  expect(shownToast.value?.text).toBe('获取数据中...')
  await vi.waitFor(() => expect(shownToast.value?.text).toBe('请求失败'))
})
