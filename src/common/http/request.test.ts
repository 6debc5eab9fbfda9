/*
 * Tests `request` against a stubbed `fetch` that stays pending until the test answers its entry in
 * `calls`, which are listed in the order of sending. Timers are fake, so time limits and dialog
 * delays pass only when a test advances them. Toasts and dialogs are read from the shared
 * `shownToast` and `shownLoading`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { IdName } from '../model/IdName'
import { shownLoading } from '../navigation/loading'
import { shownToast } from '../utils/toast'
import { getList, getObject } from './BaseHttpRep'
import { NoReply } from './NoReply'
import { request } from './request'

/** The requests under way, each to be answered by hand. */
let calls: { url: string; reply(body: string, status?: number): void }[]

beforeEach(() => {
  vi.useFakeTimers()
  calls = []
  shownToast.value = undefined
  vi.stubGlobal('fetch', (url: string, { signal }: RequestInit) => {
    return new Promise((resolve, reject) => {
      // A request that is given up must see its `fetch` fail; without this the promise would stay
      // pending for good.
      signal!.addEventListener('abort', reject)
      calls.push({ url, reply: (body, status = 200) => resolve({ status, text: async () => body }) })
    })
  })
})
afterEach(() => vi.useRealTimers())

// Columns are status, body, result and toast. A refusal resolves with none, while `no reply`
// stands for a thrown `NoReply`. The last row has a success code but no `data` to build the object
// from, so it counts as no reply, and its text `成功` is not shown.
test.each([
  [200, '{"resultcode":200,"data":{"Id":1}}', { Id: '1' }, undefined],
  [200, '{"resultcode":"0","resultcontent":"库存不足"}', undefined, '库存不足'],
  [200, '{}', undefined, '请求失败'],
  [200, '{"resultcode":"0","resultcontent":""}', undefined, '请求失败'],
  [200, '{"resultcode":"0","resultcontent":"null"}', undefined, '请求失败'],
  [404, '{"resultcode":"0","resultcontent":"gone"}', 'no reply', '请求失败'],
  [500, '', 'no reply', '请求失败'],
  [200, '<html>', 'no reply', '请求失败'],
  [200, '[]', 'no reply', '请求失败'],
  [200, '{"resultcode":"200","resultcontent":"成功"}', 'no reply', '请求失败'],
])('status %i with %j gives %j and toasts %j', async (status, body, result, toasted) => {
  // The empty text still opens a dialog, and with a dialog and no `delay` it is `request` itself
  // that tells of a missing reply. That is why the `no reply` rows expect a toast.
  const outcome = request({ path: 'A', loading: '', read: getObject(IdName) })
  calls[0]!.reply(body, status)

  expect(await outcome.catch((error) => error instanceof NoReply && 'no reply')).toEqual(result)
  expect(shownToast.value?.text).toBe(toasted)
  expect(shownLoading.value).toBeUndefined()
})

test('a silent service is given up after 20 s, and never asked twice', async () => {
  // The `catch` is attached before time moves on, or the failure would go unhandled while the
  // timers run.
  const outcome = request({ path: 'A', loading: '提交中...' }).catch((error) => error)
  await vi.advanceTimersByTimeAsync(20_000)

  expect(await outcome).toBeInstanceOf(NoReply)
  expect(shownLoading.value).toBeUndefined()
  expect(calls).toHaveLength(1)
})

test("one request's reply leaves another's loading dialog up", async () => {
  const submit = request({ path: 'A', loading: '正在提交...' })
  const query = request({ path: 'B', loading: '正在获取数据...' })
  // The later request is answered first, so the text still shown must be that of the earlier one.
  calls[1]!.reply('{"resultcode":"200"}')
  await query
  expect(shownLoading.value?.text).toBe('正在提交...')

  calls[0]!.reply('{"resultcode":"200"}')
  await submit
  expect(shownLoading.value).toBeUndefined()
})

test('a delayed dialog shows only while the reply is late', async () => {
  const quick = request({ path: 'A', loading: '快', delay: 500 })
  const slow = request({ path: 'B', loading: '慢', delay: 500 })
  // Answered before its 500 ms are over, so its dialog must not come up later either: after the
  // wait the text is the slow one's.
  calls[0]!.reply('{"resultcode":"200"}')
  await quick
  expect(shownLoading.value).toBeUndefined()

  await vi.advanceTimersByTimeAsync(500)
  expect(shownLoading.value?.text).toBe('慢')
  calls[1]!.reply('{"resultcode":"200"}')
  await slow
})

test('a refusal that the caller deals with is not toasted', async () => {
  const outcome = request({ path: 'A', onRefused: ({ resultcode }) => resultcode === '302' })
  calls[0]!.reply('{"resultcode":"302","resultcontent":"请先设置支付密码"}')

  expect(await outcome).toBeUndefined()
  expect(shownToast.value).toBeUndefined()
})

test('a refusal gives what it stands for, and no reply still fails', async () => {
  const ask = () => request({ path: 'A', toast: 'never', refused: [], read: getList(IdName) })
  // Both are sent before either is answered. The first gets a refusal and gives `[]`; the second
  // gets status 500, for which `refused` does not stand in.
  const [refused, lost] = [ask(), ask()]
  calls[0]!.reply('{"resultcode":"0"}')
  calls[1]!.reply('', 500)

  expect(await refused).toEqual([])
  await expect(lost).rejects.toBeInstanceOf(NoReply)
})

test('without a user, a request that needs one is not sent', async () => {
  expect(await request({ path: 'A', needsUser: true })).toBeUndefined()
  expect(shownToast.value?.text).toBe('获取用户信息失败')
  expect(calls).toEqual([])
})

test('a value cannot change the path it is put into', () => {
  void request({ path: 'Order/:id', body: { id: '../Admin?x' } })
  // The slash and the question mark are escaped, so the value remains one segment of the path and
  // starts no query.
  expect(calls[0]!.url).toMatch(/\/Order\/\.\.%2FAdmin%3Fx$/)
})

test('the log tells why a request got no reply, but neither what it carried nor for whom', async () => {
  const log = vi.spyOn(console, 'debug')
  const refuse = (url: string) => Promise.reject(new TypeError(`No certificate for ${url}, asked by 13800138000`))
  vi.stubGlobal('fetch', refuse)
  const body = new URLSearchParams({ password: 'secret' })
  await request({ path: 'Login?token=secret', body }).catch(() => {})

  const told = log.mock.calls.join('\n')
  expect(told).toMatch(/TypeError No certificate for .*\/Login.*\n.*\/Login,no reply/)
  // `secret` stands in both the query and the body, and `138` begins the number in the error's
  // message, so one pattern covers all three.
  expect(told).not.toMatch(/secret|138/)
})
