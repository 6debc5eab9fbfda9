/*
 * Plays a service that knows one valid token and checks how a refused request gets a new login and
 * is sent again. Each test starts with the token "old" stored while the service accepts "new"; the
 * stubbed fetch records every path and body and leaves the reply to answer. The tests then compare
 * the recorded order of paths, which shows how many logins were made and who waited for them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { Constant } from '../constant/Constant'
import { stack } from '../navigation/entries'
import { actFor, unasked } from '../navigation/flow'
import { showFirst } from '../navigation/stack'
import { clearLoginInfo, saveLoginInfo } from '../page/session'
import { shownToast } from '../utils/toast'
import { useLoad } from '../widget/list/useLoad'
import { token } from './fields'
import { request, type Request } from './request'
import { sharedLogin } from './sharedLogin'

// The stored login can be repeated only with a password, which logInAsStored reads from here.
vi.mock('../phone/secrets', () => ({ readSecret: async () => 'secret', saveSecret: async () => {} }))

/**
 * Its resultcode has to equal the build's VITE_VOID_TOKEN_CODE, or isVoid takes it for an ordinary
 * refusal.
 */
const VOID = '{"resultcode":"401","resultcontent":"登录已失效"}'
const LOGIN = 'UserInfo/Login'

/** What was sent, and whom the service knows. */
let sent: [path: string, body: { token?: string }][]
/**
 * The one user token that the service accepts at the moment.
 */
let valid: string
/**
 * Tokens that coming logins hand out, one each; once it is empty, a login is refused.
 */
let logins: string[]
/**
 * What StationLogin hands out and Order expects back as Token.
 */
let station: string

beforeEach(async () => {
  sent = []
  valid = 'new'
  logins = ['new']
  shownToast.value = undefined
  await saveLoginInfo({ smUiID: '7', token: 'old' }, '13800138000', 'secret')
  vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
    // Cuts the service's base off, so that the tests compare bare paths.
    const path = url.replace(/^\/sandbox\/\w+\//, '')
    sent.push([path, JSON.parse(body)])
    return { status: 200, text: async () => answer(path, JSON.parse(body)) }
  })
})

afterEach(() => void vi.useRealTimers())

function answer(path: string, { token, Token }: { token?: string; Token?: string }) {
  // A StationLogin sent without a token skips this check; one that carries a stale token is
  // refused.
  if (path === 'StationLogin' && token !== undefined && token !== valid) return VOID
  if (path === 'StationLogin') return `{"resultcode":"200","data":{"Token":"${station}"}}`
  // The further Token is checked before the user's own, so an order with both stale is refused
  // twice, for one after the other.
  if (path === 'Order' && Token !== station) return VOID
  if (path !== LOGIN) return token === valid ? '{"resultcode":"200"}' : VOID
  const next = logins.shift()
  return next ? `{"resultcode":"200","data":{"sm_ui_ID":"7","token":"${next}"}}` : VOID
}

/**
 * The body holds "old" as a literal, so a second sending can succeed only if the token in it was
 * replaced.
 */
const ask = (path: string, more: Partial<Request<true>> = {}) => request({ path, body: { token: 'old' }, ...more })
const paths = () => sent.map(([path]) => path)

test('when the token has run out, all who are refused wait for one login, and are sent again with its token', async () => {
  const ids = { token: 'old', ZPWToken: 'old', data: [{ token: 'old', Id: 'older' }] }
  expect(await Promise.all([ask('A', { body: ids }), ask('B'), ask('C')])).toEqual([true, true, true])

  expect(paths()).toEqual(['A', 'B', 'C', LOGIN, 'A', 'B', 'C'])
  // Entry 4 is the second sending of A, after three refusals and the login. Nested tokens are
  // replaced too, but only whole values: "older" stays.
  expect(sent[4]![1]).toEqual({ token: 'new', ZPWToken: 'new', data: [{ token: 'new', Id: 'older' }] })
  expect(shownToast.value).toBeUndefined()
})

test.each<[string, Partial<Request<true>>]>([
  ['what the app asks by itself', { renewLogin: 'never' }],
  ['a guest', { body: { token: '' } }],
  ['the login of a further service', { service: 'saas', body: { token: 'old', Token: 'station' } }],
  ['a file', { body: new URLSearchParams() }],
])('a token that has run out brings no login for %s', async (_, more) => {
  vi.stubGlobal(
    'fetch',
    vi.fn(async () => ({ status: 200, text: async () => VOID })),
  )
  expect(await ask('A', more)).toBeUndefined()
  // One call means neither a login nor a second sending.
  expect(fetch).toHaveBeenCalledOnce()
  expect(shownToast.value?.text).toBe('登录已失效')
})

test('a further login that has run out is renewed once for all who are refused, and the user’s own after it', async () => {
  const login = sharedLogin(() => request({ path: 'StationLogin', read: ({ data }) => data as { Token: string } }))
  const order = () => ask('Order', { login })
  valid = 'old'
  station = 'first'
  expect(await order()).toBe(true)

  // From here both kept tokens are stale, while the further login made above is still remembered.
  valid = 'new'
  station = 'second'
  sent = []
  expect(await Promise.all([order(), order()])).toEqual([true, true])
  // Token "first" is refused, so one StationLogin brings "second" for both orders. Then the user
  // token "old" is refused, and one login brings "new" for the third round.
  expect(paths()).toEqual(['Order', 'Order', 'StationLogin', 'Order', 'Order', LOGIN, 'Order', 'Order'])
  expect(sent.at(-1)![1]).toEqual({ token: 'new', Token: 'second' })
})

test('a login that changes nothing is made once, and the refusal is told', async () => {
  valid = 'none'
  expect(await ask('A')).toBeUndefined()
  // The login hands out "new", which is refused as well; A is not sent a third time, so there is
  // no endless round.
  expect(paths()).toEqual(['A', LOGIN, 'A'])
  expect(shownToast.value?.text).toBe('登录已失效')
})

test('a stored login that was refused is tried again for the user, but not by what asks every few seconds', async () => {
  logins = []
  for (let turn = 0; turn < 3; turn++) await ask('A', { toast: 'never' })
  const asked = ask('A')
  await vi.waitFor(() => expect(stack).toHaveLength(1), 20_000)
  // The three silent turns give A, LOGIN, A, A: only the first tries the login. The user's own
  // request tries it again, and then the login screen opens.
  expect(paths()).toEqual(['A', LOGIN, 'A', 'A', 'A', LOGIN])
  // The request waits for the login screen, which goes when the stack gets a new first page.
  showFirst({})
  await asked
})

test('who has logged out meanwhile is not logged in again', async () => {
  const outcome = ask('A')
  // This runs before the refusal has arrived. A login would still have brought "new", so the lone
  // A below shows that none was tried.
  clearLoginInfo()
  expect(await outcome).toBeUndefined()
  expect(Constant.userInfo).toBeUndefined()
  expect(paths()).toEqual(['A'])
})

test('what is loaded anew by itself tells nothing and renews no login, until the user asks', async () => {
  valid = 'old'
  const price = effectScope().run(() =>
    useLoad(() => ask('Price', { body: { token: token() } }), { perishable: true }),
  )!
  await vi.waitFor(() => expect(price.state).toBe('done'))

  valid = 'new'
  // Only Date is faked: the clock jumps two minutes ahead, while the timers that waitFor and the
  // loading need keep running.
  vi.useFakeTimers({ now: Date.now() + 120_000, toFake: ['Date'] })
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect(price.state).toBe('failed'))
  // The failed load keeps the earlier value, sends no login and shows no toast.
  expect([price.value, paths(), shownToast.value]).toEqual([true, ['Price', 'Price'], undefined])

  await price.reload()
  // The first two paths are the loads above; asked for by the user, the same refusal now leads to
  // a login.
  expect([price.state, paths().slice(2)]).toEqual(['done', ['Price', LOGIN, 'Price']])

  // A tap that needs it has the login renewed, though a silent one is under way.
  valid = 'newer'
  logins = ['newer']
  vi.setSystemTime(Date.now() + 120_000)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(await price.latest()).toBe(true)
})

test('who asks for a further login waits for no silent one, which would not renew their own', async () => {
  const login = sharedLogin(() =>
    request({ path: 'StationLogin', body: { token: token() }, read: ({ data }) => data as { Token: string } }),
  )
  station = 'first'
  // Started first, so its StationLogin is already under way when the user's order needs one. That
  // login carries "old" and is refused, and the silent order fails without renewing it.
  const silent = actFor(unasked(), () => ask('Order', { login }))
  expect(await Promise.allSettled([silent, ask('Order', { login })])).toMatchObject([
    { status: 'rejected' },
    { status: 'fulfilled', value: true },
  ])
})
