/*
 * Runs the app's own alarm, login and storage modules against a played `fetch` and played phone
 * devices, on a fake clock. The shared `world` holds both what the services will do and what has
 * reached them: a test sets its fields, lets time pass awake or asleep, and compares `outcome`. A
 * restart loads the modules anew, so that only `localStorage` and `world` carry over. `start` must
 * come before whatever uses `app`, and `end` must stop one run before the next begins.
 */
import { format, nowInChina } from '@/common/utils/dates'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { isMissing } from '../model/RaisedAlarm'

// The whole road of an alarm through hours and restarts: only the phone's devices and the services are played.

type Answer = object | number
/** An answer, or what becomes of the connection: the alarm is lost on its way there, or its reply on the way back. */
type Mishap = Answer | 'lost' | 'no reply'

/**
 * Hoisted because the mock factories below are moved above the imports and need it. They hold this
 * very object, so tests change its fields and never replace it.
 */
const world = vi.hoisted(() => ({
  isOnline: true,
  /** The only login that holds. */
  token: '',
  /** How a gateway says that a login has run out; without it, the services say so. */
  gateway: 0,
  refusedLogins: 0,
  logins: [] as number[],
  isStatusRefused: false,
  mishaps: [] as Mishap[],
  reply: undefined as Promise<void> | undefined,
  tries: 0,
  alarms: [] as object[],
  recorders: 0,
  /** On the phone. */
  segments: [] as { file: File }[],
  /** With the desk. */
  recordings: [] as string[],
}))
/**
 * A shallow copy, whose arrays are still those of `world`. `beforeEach` clones it deeply each
 * time, or an alarm pushed in one test would turn up in the next.
 */
const fresh = { ...world }

vi.mock('@/module/message', () => ({ onNotification: () => () => {} }))
vi.mock('@/common/page/openSos')
vi.mock('@/common/constant/freshLocation', () => ({ renewLocation: async () => true, hoursAgo: () => '' }))
vi.mock('@/common/phone/secrets', () => ({ readSecret: async () => '', saveSecret: async () => {} }))
vi.mock('@/common/http/uploads', () => ({
  uploadFileImage: async ({ name }: File) => (world.isOnline ? name : undefined),
}))
// Stands in for the database and outlives a restart. Segments are told apart by their File object,
// and the token is dropped on reading because the real store does not keep one either.
vi.mock('./keptSegments', () => {
  const others = ({ file }: { file: File }) => world.segments.filter((it) => it.file !== file)
  return {
    keep: (segment: { file: File }) => void (world.segments = [...others(segment), segment]),
    discard: (segment: { file: File }) => void (world.segments = others(segment)),
    readKept: async () => world.segments.map((it) => ({ ...it, token: undefined })),
  }
})
vi.mock('@/common/phone/Record', () => ({
  recordInBackground(milliseconds: number, onSegment: (segment: object) => unknown) {
    world.recorders++
    const end = () => void onSegment({ file: new File([], `${Date.now()}`), seconds: 30 })
    const timer = setInterval(end, milliseconds)
    // Stopping hands over a last piece at once, so a recording yields one segment more than its
    // full intervals.
    return () => {
      world.recorders--
      clearInterval(timer)
      end()
    }
  },
}))

const OK = { resultcode: '200' }
const BUSY = { resultcode: '0', resultcontent: '系统繁忙' }

/**
 * Plays the services. The order matters: a login needs no token, a try counts even when its token
 * is void, and a mishap is used up only by an alarm whose token holds.
 */
function answer(path: string, { token, data }: { token: string; data: Record<string, string> }): Mishap {
  if (path === 'UserInfo/Login') {
    world.logins.push(Date.now())
    if (world.refusedLogins-- > 0) return BUSY
    // A new login makes the earlier token void. Refused logins are counted in the number too, so
    // "login 2" comes from the second request that got here.
    world.token = `login ${world.logins.length}`
    return { ...OK, data: { sm_ui_ID: '7', token: world.token } }
  }
  if (path === 'Alarm/Insert') world.tries++
  if (token !== world.token) return world.gateway || { resultcode: '401', resultcontent: '登录已失效' }
  if (path === 'ResourceRecord/Insert') world.recordings.push(data.sos_rr_Content!)
  if (path === 'Alarm/SelectStatus') return world.isStatusRefused ? BUSY : { ...OK, data: world.alarms }
  if (path !== 'Alarm/Insert') return OK
  const mishap = world.mishaps.shift()
  // Any other mishap returns before the alarm is stored, so the desk does not have it. With "no
  // reply" it is stored first, and only the answer is lost.
  if (mishap && mishap !== 'no reply') return mishap
  const is = (kind: string) => (data.sm_al_IsSosType === kind ? '1' : '0')
  const sm_al_ID = `${world.alarms.length}`
  const sm_al_CreateTime = format(nowInChina(), 'yyyy-MM-dd HH:mm:ss')
  world.alarms.push({
    sm_al_CreateTime,
    sm_al_ID,
    sm_al_Status: '0',
    sm_al_SosStatus: is('1'),
    sm_al_NormaStatus: is('0'),
  })
  return mishap ?? OK
}

async function fetch(url: string, { body }: { body: string }) {
  // The desk acts at once, and `world.reply` holds back nothing but the answer. An alarm can
  // therefore be listed while the app still waits for its reply.
  const reply = world.isOnline ? answer(url.replace(/^\/sandbox\/\w+\//, ''), JSON.parse(body)) : 'lost'
  if (url.endsWith('Alarm/Insert')) await world.reply
  // A real `fetch` also rejects with a TypeError when the connection fails, whereas a number
  // becomes an HTTP status and an object a body with status 200.
  if (typeof reply === 'string') throw new TypeError(reply)
  return { status: typeof reply === 'number' ? reply : 200, text: async () => JSON.stringify(reply) }
}

/** The app as it is after a start, with nothing in its memory. */
async function load() {
  // The imports below are then evaluated again, with fresh module variables. Modules imported at
  // the top of this file stay as they were, which is why only plain functions come from there.
  vi.resetModules()
  await (await import('@/common/constant/SpStorage')).loadSettings()
  const { showFirst } = await import('@/common/navigation/stack')
  showFirst({})
  await import('@/common/http/newToken')
  return {
    ...(await import('@/common/constant/Constant')),
    ...(await import('@/common/http/login')),
    ...(await import('@/common/navigation/entries')),
    ...(await import('@/common/page/session')),
    ...(await import('./alarms')),
    ...(await import('./followAlarms')),
  }
}

let app: Awaited<ReturnType<typeof load>>
let stop = () => {}

async function start() {
  app = await load()
  // Not awaited, and its failure is swallowed: a start in a dead zone or without a stored login
  // must go on too.
  void app.repeatLogin().catch(() => {})
  await settle()
  stop = app.followAlarms()
  await settle()
}

function end() {
  stop()
  const now = Date.now()
  // Sets the clock back as well.
  vi.clearAllTimers()
  vi.setSystemTime(now)
  // The timers of a recorder that is still running are gone, but nothing has counted it out.
  world.recorders = 0
}

/**
 * Timers and dynamic imports can each set off the other, so one turn is not enough. The clock
 * moves on by 3 milliseconds in all.
 */
async function settle() {
  for (let turn = 0; turn < 3; turn++) {
    await vi.advanceTimersByTimeAsync(1)
    await vi.dynamicImportSettled()
  }
}

/**
 * Takes fractions in quarters: 2.25 minutes are nine steps of 15 seconds.
 */
async function awake(minutes: number) {
  for (let quarter = 0; quarter < minutes * 4; quarter++) await vi.advanceTimersByTimeAsync(15_000)
  await settle()
}

/** The phone's timers sleep as well. */
const asleep = (minutes: number) => void vi.setSystemTime(Date.now() + minutes * 60_000)

async function restartAfter(minutes: number) {
  end()
  asleep(minutes)
  await start()
}

async function raise(kind: 'silent' | 'network' = 'silent') {
  app.raise(kind)
  await settle()
}

async function comeOnline() {
  world.isOnline = true
  // As the start does by itself.
  if (!app.Constant.userInfo) await app.repeatLogin()
  await awake(5)
}

/**
 * No password is saved, unlike in `logInByHand`, and the storage is cleared first, so the app has
 * nothing with which to repeat this login.
 */
async function logInByCode() {
  localStorage.clear()
  await start()
  world.token = 'by code'
  await app.saveLoginInfo({ smUiID: '7', token: 'by code' }, '13800138000')
}

async function logInByHand(id = '7') {
  world.token = `by hand ${id}`
  await app.saveLoginInfo({ smUiID: id, token: world.token }, '13800138000', 'secret')
  app.stack.at(-1)!.close(true)
  await awake(5)
}

/** What has become of the last alarm: how often the desk has it, whether it is recorded, and whether the user is warned. */
const outcome = () => [
  world.alarms.length,
  world.recorders,
  [app.raised.network, app.raised.silent].some(isMissing) ? 'missing' : '',
]
const ARRIVED = [1, 1, '']
const OVER = [0, 0, 'missing']

beforeEach(() => {
  vi.useFakeTimers()
  Object.assign(world, structuredClone(fresh))
  vi.stubGlobal('fetch', fetch)
  localStorage.clear()
  // Gives `start` a login to repeat. Tests that clear the storage first begin without one.
  localStorage.setItem('CapacitorStorage.unionid', 'wx')
})
afterEach(() => {
  end()
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

// The limit is the hour that `inTime` allows. After 10 minutes the alarm still waits and records;
// after 120, or a night asleep, it is given up, and even a login by the same user does not send
// it.
test.each([
  ['within minutes', () => awake(10), logInByHand, ARRIVED],
  ['hours later', () => awake(120), logInByHand, OVER],
  ['after a night', async () => asleep(600), logInByHand, OVER],
  ['after a night, as somebody else', async () => asleep(600), () => logInByHand('8'), OVER],
])('a guest raises an alarm and logs in %s', async (_, pass, logIn, expected) => {
  localStorage.clear()
  await start()
  await raise()
  // The first screen, and the login form that the alarm has opened over it.
  expect(app.stack).toHaveLength(2)
  await pass()
  await awake(1)
  expect(world.recorders).toBe(expected[1])
  await logIn()
  expect(outcome()).toEqual(expected)
  expect(world.recordings.length > 0).toBe(expected === ARRIVED)
})

test('from a dead zone an alarm goes out hours later, with all that was recorded, also after a restart', async () => {
  await start()
  world.isOnline = false
  await raise()
  await awake(90)
  await restartAfter(50)
  await awake(90)
  await comeOnline()
  expect(outcome()).toEqual(ARRIVED)
  // Two stretches of 90 minutes with two segments a minute make 360. The 50 minutes without the
  // app add none, and stay under the hour that would end the alarm.
  expect(world.recordings.length).toBeGreaterThan(2 * 180)
})

test.each([
  ['the phone slept for more than an hour', async () => asleep(70)],
  ['the app was ended for two hours', () => restartAfter(120)],
])('an alarm from a dead zone is over when %s', async (_, pass) => {
  await start()
  world.isOnline = false
  await raise()
  await awake(30)
  await pass()
  await awake(1)
  expect(outcome()).toEqual(OVER)
  await comeOnline()
  await awake(120)
  expect(outcome()).toEqual(OVER)
  // What was recorded while it counted still tells of the need.
  expect(world.recordings.length).toBeGreaterThanOrEqual(60)
  await restartAfter(10)
  expect(outcome()).toEqual(OVER)
})

test('what a guest has recorded for an alarm that is over goes to nobody', async () => {
  // Set before the start, so that the stored login cannot be repeated and the segments are
  // recorded without a user id. The later login must not claim them.
  world.isOnline = false
  await start()
  await raise()
  await awake(30)
  expect(world.segments).toHaveLength(60)
  asleep(70)
  await comeOnline()
  expect(outcome()).toEqual(OVER)
  expect([world.segments, world.recordings]).toEqual([[], []])
})

test('a stored login that is refused for a moment is tried again, after 5, 10 and 20 minutes', async () => {
  world.refusedLogins = 4
  await start()
  await raise()
  await awake(40)
  expect(outcome()).toEqual(ARRIVED)
  // The start and the tap each try at once. Then the pause is 5 minutes times 2 to the power of
  // `alarm.logins`: 5, 10 and 20 minutes, which gives 5, 15 and 35. The fifth login is the first
  // to be accepted.
  expect(world.logins.map((time) => Math.round((time - world.logins[0]!) / 60_000))).toEqual([0, 0, 5, 15, 35])
})

test.each([
  ['401', 401],
  ['401', 403],
  ['', 401],
  ['', 403],
  ['', 0],
])('with the code "%s" for a login that has run out, alarms get past a gateway that says %i', async (code, gateway) => {
  vi.stubEnv('VITE_VOID_TOKEN_CODE', code)
  for (const kind of ['silent', 'network'] as const) {
    await start()
    // The app's token is now void. The first try renews the login whatever the reason, since an
    // unset `alarm.hasRunOut` equals neither true nor false, so the alarm gets through even where
    // the code is not recognised.
    Object.assign(world, { gateway, token: 'of another phone' })
    await raise(kind)
    expect(app.raised[kind]?.state).toBe('done')
    end()
  }
})

test.each(['silent', 'network'] as const)('a %s alarm that a gateway turns away once goes out', async (kind) => {
  await start()
  // A status below 500 counts as an answer in `bring`, which renews the login and asks again; by
  // then the mishap is used up.
  world.mishaps = [429]
  await raise(kind)
  expect(app.raised[kind]?.state).toBe('done')
})

test('a desk that takes each alarm, but neither replies nor tells what it has, hears of one need ever more rarely', async () => {
  await start()
  Object.assign(world, { isStatusRefused: true, mishaps: Array(99).fill('no reply') })
  await raise()
  await awake(60)
  expect(world.tries).toBeGreaterThan(10)
  // A steady try each minute would make 60.
  expect(world.tries).toBeLessThan(40)
})

test('a line that loses the first four tries brings the fifth after two minutes', async () => {
  await start()
  world.mishaps = Array(4).fill('lost')
  await raise()
  // Two minutes and one step of 15 seconds.
  await awake(2.25)
  expect(outcome()).toEqual(ARRIVED)
})

test.each([
  ['a logout', () => app.clearLoginInfo()],
  ['a login elsewhere', () => app.logOut()],
])('%s ends an alarm for good', async (_, leave) => {
  await start()
  world.isOnline = false
  await raise()
  await awake(5)
  void leave()
  await awake(5)
  world.isOnline = true
  await logInByHand()
  // Unlike OVER, there is no warning either: whoever has left is not told of an alarm that no
  // longer counts.
  expect(outcome()).toEqual([0, 0, ''])
})

test.each<[string, Mishap[]]>([
  ['and is listed at once', []],
  ['though it is not listed yet', [OK]],
])('an alarm that is raised again outlives the end of the first, %s', async (_, mishaps) => {
  await start()
  Object.assign(world, { mishaps: ['no reply', ...mishaps], isStatusRefused: true })
  await raise()
  // The desk has the first alarm, but the app has not learnt it. Tries made offline do not reach
  // `answer`, so the two counted below are the first alarm and the one sent after the line is
  // back.
  Object.assign(world, { isOnline: false, isStatusRefused: false })
  await awake(40)
  await raise()
  Object.assign(world.alarms[0]!, { sm_al_Status: '2' })
  world.isOnline = true
  await awake(1)
  expect([world.tries, world.recorders]).toEqual([2, 1])
})

test('a recording ends with its alarm, though the desk has a slow clock and has left an older one open', async () => {
  // Both desk times lie years before the phone's clock, so comparing them with the time of the tap
  // would find nothing. The older alarm, still open, must not keep the recording going.
  world.alarms = [{ sm_al_ID: 'old', sm_al_Status: '1', sm_al_SosStatus: '1', sm_al_CreateTime: '2020-01-01 00:00:00' }]
  await start()
  await raise()
  await awake(5)
  Object.assign(world.alarms[1]!, { sm_al_Status: '2', sm_al_CreateTime: '2020-01-02 00:00:00' })
  await awake(1)
  expect(world.recorders).toBe(0)
})

// While the alarm counts, looking at the desk on its behalf renews the void login. After 70
// minutes it is over, nobody logs in, and the token stays. The start made login 1, and offline
// attempts are not counted.
test.each([
  [50, 'login 2'],
  [70, 'of another phone'],
])('%i minutes after a network alarm has failed, the login that holds is "%s"', async (minutes, token) => {
  await start()
  world.isOnline = false
  await raise('network')
  await awake(minutes)
  Object.assign(world, { isOnline: true, token: 'of another phone' })
  await awake(5)
  expect(world.token).toBe(token)
})

test('a login that was refused before the tap does not end an alarm in a dead zone', async () => {
  await logInByCode()
  await app.repeatLogin()
  world.isOnline = false
  await raise()
  // Longer than the hour, but in a dead zone no service can judge the login, so the refusal before
  // the tap must not count against the alarm.
  await awake(70)
  world.isOnline = true
  await awake(1)
  expect(outcome()).toEqual(ARRIVED)
})

/** What the services think of the login for a moment changes nothing for a user who cannot repeat it. */
test.each<[string, Mishap[], () => Promise<void>]>([
  ['a gateway turns the first try away', [403], async () => {}],
  ['a gateway takes its login for void once', [401], async () => {}],
  [
    'a gateway turns everything away for a minute',
    ['lost'],
    async () => {
      // No token matches now, so each request gets a 403. Putting the old token back ends this
      // without a new login.
      Object.assign(world, { token: '', gateway: 403 })
      await awake(1)
      world.token = 'by code'
    },
  ],
  [
    'a dead zone follows a busy desk',
    ['lost', BUSY],
    async () => {
      await awake(0.75)
      world.isOnline = false
      await awake(70)
      world.isOnline = true
    },
  ],
])('who came in by SMS code gets an alarm through, though %s', async (_, mishaps, pass) => {
  await logInByCode()
  world.mishaps = mishaps
  await raise()
  await pass()
  await awake(2)
  expect(outcome()).toEqual(ARRIVED)
})

test.each<[string, Mishap[], number]>([
  ['a busy desk', [BUSY, BUSY], 0],
  ['a gateway that has turned away the new login too, and a dead zone', [403, 403], 5],
])('a login that runs out after %s is renewed once more', async (_, mishaps, minutes) => {
  await start()
  // In the busy row, the repeat is refused, renews the login and is refused again, which leaves
  // `alarm.hasRunOut` false. The later 403 is thus another reason, and `bring` renews once more.
  world.mishaps = ['lost', ...mishaps]
  await raise()
  await awake(0.75)
  world.isOnline = false
  await awake(minutes)
  Object.assign(world, { isOnline: true, token: 'of another phone', gateway: 403 })
  await awake(2)
  expect(outcome()).toEqual(ARRIVED)
})

test('a login that is refused for a moment holds the recordings back for minutes only', async () => {
  await start()
  await raise()
  Object.assign(world, { token: 'of another phone', refusedLogins: 1 })
  await awake(10)
  // Ten minutes make 20 segments, so more than 15 means that those held back during the refusal
  // have gone out as well.
  expect(world.recordings.length).toBeGreaterThan(15)
})

test('an alarm is over after an hour without a valid login, though the phone is awake', async () => {
  await start()
  world.mishaps = ['lost']
  await raise()
  Object.assign(world, { token: 'of another phone', refusedLogins: 99 })
  // At 59 minutes the alarm still counts; two more take it past the hour.
  await awake(59)
  expect(world.recorders).toBe(1)
  await awake(2)
  expect(outcome()).toEqual(OVER)
})

test('an alarm is no other user’s: neither at the login form that it has opened nor after a restart', async () => {
  await start()
  // The next user's.
  await (await import('@/common/navigation/startScreens')).HomePagePage()
  Object.assign(world, { token: 'of another phone', refusedLogins: 9 })
  await raise()
  expect(app.stack).toHaveLength(2)
  await logInByHand('8')
  expect(outcome()).toEqual(OVER)

  world.isOnline = false
  await raise()
  await awake(5)
  end()
  world.isOnline = true
  await start()
  await logInByHand('9')
  expect(outcome()).toEqual([0, 0, ''])
})

test('a desk that is busy for 70 minutes gets the alarm afterwards', async () => {
  await start()
  world.isOnline = false
  await raise()
  await awake(30)
  // The desk answers but takes nothing. By the end of this the tap is 100 minutes old, and the
  // alarm must still be waiting.
  Object.assign(world, { isOnline: true, isStatusRefused: true, mishaps: Array(99).fill(BUSY) })
  await awake(70)
  Object.assign(world, { isStatusRefused: false, mishaps: [] })
  await awake(5.25)
  expect(outcome()).toEqual(ARRIVED)
})

test('an alarm that the desk has is found though it has told nothing for 70 minutes', async () => {
  world.isStatusRefused = true
  await start()
  // The first try is stored without a reply and the repeats are refused, so the desk has one alarm
  // that only its list can reveal.
  world.mishaps = ['no reply', ...Array(99).fill(BUSY)]
  await raise()
  await awake(70)
  world.isStatusRefused = false
  await awake(1)
  expect(outcome()).toEqual(ARRIVED)
})

test('an alarm that the desk has is found after a sleep, though it was given up and the login has run out', async () => {
  await start()
  world.mishaps = ['no reply']
  // This reply never comes, though the desk has stored the alarm by then.
  world.reply = new Promise(() => {})
  await raise()
  asleep(70)
  world.isOnline = false
  await awake(1)
  expect(outcome()).toEqual([1, 0, 'missing'])
  Object.assign(world, { isOnline: true, token: 'of another phone' })
  await awake(1)
  // The look at the desk first needs a new login. Finding the alarm then takes back the warning
  // and starts the recording again.
  expect(outcome()).toEqual(ARRIVED)
})

test('a network alarm whose reply comes while the phone sleeps has arrived', async () => {
  await start()
  let release = () => {}
  world.reply = new Promise((resolve) => (release = resolve))
  await raise('network')
  asleep(90)
  release()
  await settle()
  // A network alarm is not recorded, hence no recorder although it has arrived.
  expect(outcome()).toEqual([1, 0, ''])
})
