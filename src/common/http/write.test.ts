/*
 * Tests `write` together with what surrounds it: the outcome a flow sees, the look-up of a change
 * that got no reply, and logins shared between askers. The stubbed `fetch` answers status 200 at
 * once but holds back the text, so a test settles each request by its index in `replies`. Flows
 * run for the page on top, and showing a new first page ends them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Constant } from '../constant/Constant'
import { UserInfo } from '../model/UserInfo'
import { stack } from '../navigation/entries'
import { actFor, FlowEnded } from '../navigation/flow'
import { shownLoading } from '../navigation/loading'
import { isBusy, showFirst } from '../navigation/stack'
import { shownToast } from '../utils/toast'
import { getText } from './BaseHttpRep'
import { lookForNew, lookUp, type Fate } from './lookUp'
import { NoReply } from './NoReply'
import { orNone, outcomeOf } from './outcome'
import { request } from './request'
import { sharedLogin } from './sharedLogin'
import { write } from './write'

let replies: ((body: string) => void)[]
const newPage = () => showFirst({})
/**
 * Runs the flow as the current page's own. The owner is taken at the call, so a later `newPage()`
 * leaves the flow with the page that has gone.
 */
const onPage = <T>(flow: () => T) => actFor(stack[0]!.owner, flow)

beforeEach(() => {
  replies = []
  shownToast.value = undefined
  newPage()
  vi.stubGlobal('fetch', async () => ({ status: 200, text: () => new Promise((reply) => replies.push(reply)) }))
})

/**
 * The text is asked for only some steps after the request starts. Until then `replies[index]` is
 * undefined, calling it throws, and `waitFor` tries again.
 */
const reply = (index: number, body: string) => vi.waitFor(() => replies[index]!(body))
/**
 * The long `delay` keeps the dialog from showing during a test, so that being busy can be told
 * apart from showing it.
 */
const withdraw = () => write({ path: 'Withdraw', delay: 60_000, unknown: '请核对明细' })

const ENDS = [
  { body: '{"resultcode":"200"}', outcome: 'done', told: '提交成功' },
  { body: '{"resultcode":"0","resultcontent":"余额不足"}', outcome: 'refused', told: '余额不足' },
  { body: '<html>', outcome: 'unknown', told: '请核对明细' },
]

test.for(ENDS)('a write drops taps before its dialog shows, until it is $outcome', async ({ body, outcome }) => {
  const written = onPage(() => outcomeOf(withdraw()))
  expect([isBusy(), shownLoading.value]).toEqual([true, undefined])
  await reply(0, body)

  expect(await written).toBe(outcome)
  expect(isBusy()).toBe(false)
  expect(replies).toHaveLength(1)
})

test.for(ENDS)('a write whose page has gone still tells that it is $outcome', async ({ body, told }) => {
  // The flow fails with `FlowEnded` in all three cases, even after a success, so the toast is the
  // one place where the user learns how the write ended.
  const written = onPage(withdraw).catch((error: unknown) => error)
  newPage()
  await reply(0, body)

  expect(await written).toBeInstanceOf(FlowEnded)
  expect(shownToast.value?.text).toBe(told)
})

test.for(ENDS)('what follows a write waits for a success: $outcome', async ({ body, outcome }) => {
  // Stands for what a page does after a write, such as closing. A refusal must reject rather than
  // resolve with none, or `then` would run it.
  const close = vi.fn()
  const written = onPage(() => withdraw().then(close)).catch((error: unknown) => error)
  await reply(0, body)
  await written

  expect(close).toHaveBeenCalledTimes(outcome === 'done' ? 1 : 0)
})

/** How a write ends that gets no reply, and is looked after for seconds. */
async function endWithoutReply(written: Promise<string>) {
  vi.useFakeTimers()
  await reply(0, '<html>')
  let ended: string | undefined
  void written.then((end) => (ended = end))
  // The look-ups pause between tries, so time moves in steps of 500 ms until the write has ended,
  // however many tries it takes.
  while (!ended) await vi.advanceTimersByTimeAsync(500)
  vi.useRealTimers()
  return ended
}

const lost = () => Promise.reject(new NoReply())

test('a query that was refused counts as refused, not as done', async () => {
  const outcome = outcomeOf(request({ path: 'Alarm' }))
  await reply(0, '{"resultcode":"0"}')
  expect(await outcome).toBe('refused')
})

test('a flow can go on without an answer; that none came is told unless it would not matter', async () => {
  // The quiet case comes first, while no toast has been shown yet; the other one leaves its text
  // behind.
  expect([await orNone(lost(), 'quietly'), shownToast.value]).toEqual([undefined, undefined])
  expect([await orNone(lost()), shownToast.value?.text]).toEqual([undefined, '请求失败'])

  const refused = orNone(withdraw())
  await reply(0, '{"resultcode":"0","resultcontent":"余额不足"}')
  expect([await refused, shownToast.value?.text]).toEqual([undefined, '余额不足'])
})

// `read` is what the look-up finds: `new` proves the change and `old` speaks against it. Rows with
// a mock give their first answer once and `new` from then on, whereas plain `lost` keeps failing.
test.each([
  ['is there', async () => 'new', 'done', '提交成功'],
  ['is not there', async () => 'old', 'refused', '请求失败'],
  ['comes a second late', vi.fn<() => Promise<string>>().mockResolvedValueOnce('old'), 'done', '提交成功'],
  ['cannot be read', async () => undefined, 'unknown', '请核对明细'],
  ['is there when the line is back', vi.fn(lost).mockRejectedValueOnce(new NoReply()), 'done', '提交成功'],
  ['stays out of reach', lost, 'unknown', '请核对明细'],
])('a change without a reply that %s', async (end, read, outcome, told) => {
  // This replaces only the lasting answer; the one queued with `Once` is still given first.
  if (vi.isMockFunction(read)) read.mockImplementation(async () => 'new')
  const fate = () => lookUp<string>(read, (now) => now === 'new')
  const written = onPage(() => outcomeOf(write({ path: 'Extend', body: { end }, unknown: '请核对明细', fate })))

  expect(await endWithoutReply(written)).toBe(outcome)
  expect(shownToast.value?.text).toBe(told)
})

test.each([
  ['joins an equal one', ['old', 'new'], 'happened'],
  ['is not there, but an equal one from before', ['old'], 'not'],
  ['may have been changed by the service', ['old', 'other'], 'unknown'],
])('an entry without a reply that %s', async (_, ids, fate) => {
  // The entry `other` has a new id but a text that no longer equals `noise`. It may be the user's
  // own entry, altered, so the fate is `unknown` and not `not`.
  const listed = (id: string) => ({ id, text: id === 'other' ? 'n&nbsp;oise' : 'noise' })
  const isIt = ({ text }: { text: string }) => text === 'noise'
  const look = (before?: string[]) =>
    lookForNew(async () => ids.map(listed), { before: before?.map(listed), key: 'id', isIt })
  // With `old` known from before, only ids beyond it count as new. Without a list from before,
  // nothing tells a new entry from an earlier equal one, so the answer is `unknown` in each row.
  expect([await look(['old']), await look()]).toEqual([fate, 'unknown'])
})

test.each([
  ['unknown', 'unknown'],
  ['not', 'refused'],
] as const)('a change whose fate was "%s" is looked up before it is sent again', async (known, outcome) => {
  // Changed between the two attempts, so that the same change meets another answer the second
  // time.
  let fate: Fate = known
  const file = () => onPage(() => outcomeOf(write({ path: 'File', body: { known }, fate: async () => fate })))
  expect(await endWithoutReply(file())).toBe(outcome)
  // The service was only slow.
  fate = 'happened'
  // No second text is answered here: the look-up alone ends this attempt, and the single entry in
  // `replies` shows that nothing was sent again.
  expect(await file()).toBe('done')
  expect(replies).toHaveLength(1)
})

test('without a connection the next tap fails at once too, and what was in doubt still is when the line is back', async () => {
  const fate = vi.fn<() => Promise<Fate>>(async () => 'unknown')
  const file = () => onPage(() => outcomeOf(write({ path: 'FileOnTheRoad', fate })))
  await Promise.all([file(), reply(0, '<html>')])

  const line = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  await Promise.all([file(), reply(1, '<html>')])
  // Still the one call from the first attempt: offline, the second fails without a look-up that
  // could not get through.
  expect(fate).toHaveBeenCalledTimes(1)

  line.mockRestore()
  fate.mockResolvedValue('happened')
  // The doubt from the first attempt has outlasted the offline one, so this attempt is looked up
  // and is done without a third reply.
  expect(await file()).toBe('done')
})

test('a change without a reply may have happened, unless the phone was offline', async () => {
  // Without `fate` there is nothing to look up, so only the state of the line decides between
  // `unknown` and `refused`.
  const extend = () => outcomeOf(write({ path: 'Extend' }))
  const [lostOnTheWay] = await Promise.all([onPage(extend), reply(0, '<html>')])
  expect([lostOnTheWay, shownToast.value?.text]).toEqual(['unknown', '请求失败，但可能已生效，请核对后再试'])

  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const [neverSent] = await Promise.all([onPage(extend), reply(1, '<html>')])
  expect([neverSent, shownToast.value?.text]).toEqual(['refused', '请求失败'])
})

test('a change that a gateway turns away has not happened; a broken one may have passed it on', async () => {
  const ends = []
  // Both statuses come with a body that reads as a success, so it is the status that must decide.
  for (const status of [429, 502]) {
    vi.stubGlobal('fetch', async () => ({ status, text: async () => '{"resultcode":"200"}' }))
    ends.push(await onPage(() => outcomeOf(withdraw())), shownToast.value?.text)
  }
  expect(ends).toEqual(['refused', '429', 'unknown', '请核对明细'])
})

test('a change is not in doubt where a gateway turned away the login before it', async () => {
  vi.stubGlobal('fetch', async () => ({ status: 403, text: async () => '' }))
  // The login meets the 403 before the payment is sent, so the payment is `refused` and the text
  // for `unknown` stays unused.
  const login = sharedLogin(() => request({ path: 'Login', read: () => ({ Token: 'key' }) }))
  const pay = () => outcomeOf(write({ path: 'Pay', body: {}, login, unknown: '请核对明细' }))
  expect([await onPage(pay), shownToast.value?.text]).toEqual(['refused', '403'])
})

const newLogin = () => sharedLogin(() => request({ path: 'Login', read: getText }))

test('a login is made once for all, and goes on when the page that began it closes', async () => {
  const login = newLogin()
  const forPage = onPage(login.get).catch((error: unknown) => error)
  // Asked outside the page's flow while the login is under way, so it joins that attempt and
  // outlives the page.
  const forApp = login.get()
  newPage()
  await reply(0, '{"resultcode":"200","data":"key"}')

  expect(await forPage).toBeInstanceOf(FlowEnded)
  expect([await forApp, await login.get(), login.current]).toEqual(['key', 'key', 'key'])
  expect(replies).toHaveLength(1)
})

test("a login that failed is tried anew, and no user gets another's", async () => {
  const login = newLogin()
  await Promise.all([login.get(), reply(0, '{"resultcode":"0"}')])
  const former = login.get()
  // The user changes while the second attempt is under way. Its session belongs to the former
  // user, so it is dropped even for the one who asked for it.
  Constant.userInfo = UserInfo.fromJson({ sm_ui_ID: '8', token: 'next' })
  await reply(1, '{"resultcode":"200","data":"former"}')
  expect([await former, login.current]).toEqual([undefined, undefined])

  await Promise.all([login.get(), reply(2, '{"resultcode":"200","data":"next"}')])
  expect(login.current).toBe('next')
  Constant.userInfo = undefined
  expect(login.current).toBeUndefined()
})
