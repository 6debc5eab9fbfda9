/*
 * Runs the alarm logic against mocked requests that stay open until a test settles them, so each
 * test chooses the order in which alarm and status replies arrive. `raise` sends a silent alarm
 * and settles it, `answer` settles a status question, and the tests then check running recorders,
 * badges, records and the number of sends. The alarm state lives in modules and outlasts a test,
 * so the login before and the logout after each one keep them apart. The lists in `phone` are not
 * emptied, which is why sends are counted from a starting length.
 */
import { Constant } from '@/common/constant/Constant'
import { sosAlarms } from '@/common/constant/sosAlarms'
import { saveString } from '@/common/constant/SpStorage'
import { NoReply } from '@/common/http/NoReply'
import type { Outcome } from '@/common/http/outcome'
import { UserInfo } from '@/common/model/UserInfo'
import { reopenSos } from '@/common/page/openSos'
import { format, nowInChina } from '@/common/utils/dates'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { getAlarmStatus, raise as send, raised } from './alarms'
import { followAlarms } from './followAlarms'
import { deliver } from './outbox'

/**
 * Hoisted, because the mock factories run before ordinary constants of this module exist.
 * `questions` and `alarms` hold the resolve functions of the requests, newest last, and
 * `recorders` counts the recordings that are running now.
 */
const phone = vi.hoisted(() => ({
  recorders: 0,
  endSegment: async () => {},
  questions: [] as ((alarms?: object[] | Promise<never>) => void)[],
  alarms: [] as ((reply: unknown) => void)[],
  isUrgent: false,
  account: '',
  isLoginRefused: false,
}))
vi.mock('@/module/message', () => ({ onNotification: () => () => {} }))
vi.mock('@/common/phone/Record', () => ({
  recordInBackground(_: number, onSegment: typeof phone.endSegment) {
    phone.recorders++
    phone.endSegment = async () => void onSegment()
    return () => phone.recorders--
  },
}))
vi.mock('@/common/page/openSos')
vi.mock('@/common/http/login', () => ({
  storedAccount: () => phone.account,
  loginRefusedAt: () => (phone.isLoginRefused ? Date.now() : undefined),
  repeatLogin: async () => {},
  trustLogin: () => {},
}))
vi.mock('./outbox')
vi.mock('./sendAlarm', () => ({ sendAlarm: () => new Promise((answer) => phone.alarms.push(answer)) }))
vi.mock('./goHttp', () => ({
  currentSender: () => ({}),
  SelectAlarmStatus(isUrgent: boolean) {
    phone.isUrgent = isUrgent
    return new Promise((answer) => phone.questions.push(answer))
  },
}))

/** "7 silent 2" is the silent alarm 7, handled. */
function anAlarm(words: string): AlarmStatusInfo {
  const [sm_al_ID, kind, sm_al_Status] = words.split(' ') as [string, string, string]
  const is = (other: string) => (kind === other ? '1' : '0')
  return { sm_al_ID, sm_al_Status, sm_al_SosStatus: is('silent'), sm_al_NormaStatus: is('network') }
}

/**
 * A timer callback comes after the pending microtasks, so the promise chains behind a reply have
 * run by then. Tests with fake time fake only `Date`, as a faked setTimeout would leave this
 * waiting.
 */
const settled = () => new Promise((later) => setTimeout(later))

async function answer(alarms: string[], question = phone.questions.at(-1)!) {
  question(alarms.map(anAlarm))
  await settled()
}

const REPLIES = { done: true, refused: undefined, unknown: Promise.reject(new NoReply()) }
// Marks the shared rejection as handled, or Node would report it before a test uses it. Whoever
// awaits it later still gets the NoReply.
REPLIES.unknown.catch(() => {})

async function reply(outcome: Outcome) {
  phone.alarms.at(-1)!(REPLIES[outcome])
  await settled()
}

async function raise(outcome: Outcome = 'done') {
  send('silent')
  await reply(outcome)
}

/** `kept` is what the phone still has of an alarm. */
async function endApp(kept: object) {
  stop()
  Constant.userInfo = undefined
  // The silent alarm is saved by a deferred watcher, which could otherwise write after the next
  // line and wipe `kept`.
  await settled()
  saveString('silentAlarm', JSON.stringify(kept))
}

function logIn() {
  phone.account = 'own'
  Constant.userInfo = UserInfo.fromJson({ sm_ui_ID: '7' })
  return followAlarms()
}

let stop: () => void
beforeEach(async () => {
  vi.mocked(deliver).mockClear()
  phone.isLoginRefused = false
  stop = logIn()
  // Makes alarm 1 part of the past: `raise` copies this list into the `before` of a new alarm, so
  // a handled alarm 1 in later replies ends nothing.
  await answer(['1 silent 2'])
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
  stop()
  // The logout runs forgetAlarms, which clears records, badges and the last list for the next
  // test.
  Constant.userInfo = undefined
})

test.each([
  [['1 silent 2'], 1, {}],
  [[], 1, {}],
  [['2 silent null'], 1, {}],
  [['2 silent 1', '3 network 2'], 1, { silent: 'handling' }],
  [['2 silent 0', '3 silent 1', '4 network 1', '1 silent 2'], 1, { silent: 'waiting', network: 'handling' }],
  [['1 silent 2', '5 silent 2', '6 network 0'], 0, { network: 'waiting' }],
])('after a silent alarm, the status %j leaves %i recording and the badges %j', async (alarms, recorders, badges) => {
  await raise()
  // The second alarm replaces the first while `isRecording` stays true, so one recorder goes on
  // and no second one starts.
  await raise()
  await answer(alarms)

  expect(phone.recorders).toBe(recorders)
  // toEqual ignores keys that are undefined, so {} means that neither badge is set.
  expect({ ...sosAlarms }).toEqual(badges)
})

test('a reply from before the alarm does not end it, and one from before a logout brings no badge back', async () => {
  void getAlarmStatus()
  const beforeAlarm = phone.questions.at(-1)
  await raise()
  // The successful send has asked a newer question since, so this reply is dropped.
  await answer(['8 network 2'], beforeAlarm)
  expect(phone.recorders).toBe(1)
  await answer(['9 silent 0'])

  void getAlarmStatus()
  // Clears the current question, so the reply below matches none and sets no badge.
  Constant.userInfo = undefined
  await answer(['9 silent 1'])
  expect(phone.recorders).toBe(0)
  expect({ ...sosAlarms }).toEqual({})
})

test.each([
  ['done', [], [1, 1]],
  ['refused', [], [0, 0]],
  ['unknown', [], [1, 1]],
  ['unknown', ['10 network 2', '11 silent 0'], [1, 1]],
] as const)(
  'an alarm that ends as %s, with the status %j, leaves %j recording and sent',
  async (outcome, alarms, left) => {
    await raise(outcome)
    await phone.endSegment()
    await answer([...alarms])
    expect([phone.recorders, vi.mocked(deliver).mock.calls.length]).toEqual(left)
  },
)

test('an alarm that is handled while the next is on its way does not end the recording', async () => {
  await raise()
  await answer(['12 silent 1'])
  // Alarm 12 is already in the `before` of this new alarm, so its end is not taken for the end of
  // the new one.
  send('silent')
  void getAlarmStatus()
  await answer(['12 silent 2'])
  expect(phone.recorders).toBe(1)

  // A refusal puts the earlier alarm back in its place, so the same status for 12 now does end the
  // recording.
  await reply('refused')
  void getAlarmStatus()
  await answer(['12 silent 2'])
  expect(phone.recorders).toBe(0)
})

test('the end of an alarm is not that of the next, which the desk lists later or never', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  await raise()
  await answer(['12 silent 1'])
  await raise()
  await answer(['12 silent 2', '13 network 2'])
  expect(phone.recorders).toBe(1)

  vi.setSystemTime(Date.now() + 121_000)
  void getAlarmStatus()
  await answer(['12 silent 2', '13 network 2'])
  expect(phone.recorders).toBe(0)
})

test('without a reply, an alarm is repeated until the desk has it, after the first tries ever more rarely, but not while it may yet arrive or no status comes', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const sent = phone.alarms.length
  await raise('unknown')
  vi.setSystemTime(Date.now() + 60_000)
  void getAlarmStatus()
  // The 60 s are beyond the pause of 25 s, but an alarm is repeated only after a question that the
  // desk has answered.
  phone.questions.at(-1)!(REPLIES.unknown)
  await settled()
  expect(phone.alarms.length - sent).toBe(1)
  vi.setSystemTime(Date.now() - 60_000)
  // The seconds add up from the last settled try. The pause is 25 s up to the fourth try: 0 and 15
  // send nothing, 30 sends the second. After five tries it is 50 s, so 45 is too soon and 60 sends
  // the sixth; after six it is 100 s, so 90 is too soon and 105 sends the seventh. That one is
  // done, and nothing follows it.
  for (const [seconds, outcome, count] of [
    [0, 'unknown', 1],
    [15, 'unknown', 1],
    [15, 'refused', 2],
    [15, 'refused', 2],
    [15, 'refused', 3],
    [30, 'unknown', 4],
    [30, 'refused', 5],
    [45, 'refused', 5],
    [15, 'unknown', 6],
    [90, 'unknown', 6],
    [15, 'done', 7],
    [60, 'done', 7],
  ] as const) {
    vi.setSystemTime(Date.now() + seconds * 1000)
    void getAlarmStatus()
    await answer(['1 silent 2', '12 network 0'])
    expect([phone.recorders, phone.alarms.length - sent]).toEqual([1, count])
    // In a row without a repeat this settles a promise that is settled already, which changes
    // nothing.
    if (phone.alarms.length) await reply(outcome)
  }
})

test('a status that is refused neither holds back the repeat nor ends an alarm or its badge', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const sent = phone.alarms.length
  async function refuseStatus(seconds: number) {
    vi.setSystemTime(Date.now() + seconds * 1000)
    void getAlarmStatus()
    // Resolving with nothing stands for a refusal, whereas a missing reply rejects. A refusal
    // still counts as an answer, so 20 s send nothing and 40 s send the repeat.
    phone.questions.at(-1)!()
    await settled()
  }
  await raise('unknown')
  await refuseStatus(20)
  expect(phone.alarms.length - sent).toBe(1)
  await refuseStatus(20)
  expect(phone.alarms.length - sent).toBe(2)
  await reply('done')
  await answer(['1 silent 2', '12 silent 0'])
  await refuseStatus(200)
  expect([phone.recorders, sosAlarms.silent]).toEqual([1, 'waiting'])
})

test('the status renews the login while an alarm may be missing or is recorded', async () => {
  for (const [outcome, isUrgent] of [
    ['unknown', true],
    ['done', true],
    ['refused', false],
  ] as const) {
    // Ends the recording of the alarm before. Otherwise the refusal would bring that alarm back,
    // and the status would stay urgent.
    if (outcome === 'refused') await answer(['2 silent 2'])
    await raise(outcome)
    void getAlarmStatus()
    expect(phone.isUrgent).toBe(isUrgent)
  }
})

test('the repeat of a silent alarm does not hide that a network alarm has failed', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  await raise('unknown')
  send('network')
  await reply('unknown')
  vi.setSystemTime(Date.now() + 60_000)
  void getAlarmStatus()
  await answer(['1 silent 2'])
  // Only silent alarms are repeated, so the newest send is the silent one and the network alarm
  // keeps its state.
  await reply('done')
  expect([raised.silent?.state, raised.network?.state]).toEqual(['done', 'unknown'])
})

test('a network alarm that fails opens its dialog again, but gives away nobody who records in secret', async () => {
  send('network')
  await reply('refused')
  expect(reopenSos).toHaveBeenCalledOnce()
  await raise()
  send('network')
  // The silent alarm is being recorded by now, so the same refusal leaves the dialog closed.
  await reply('refused')
  expect(reopenSos).toHaveBeenCalledOnce()
})

// The limit is an hour: 50 minutes count and 70 do not. After 50 minutes the pause of 25 s is long
// over, so the first answered status sends the alarm once more. With -70 the saved time lies ahead
// of the clock, and the absolute difference still exceeds the pause.
test.each([
  ['its account, minutes later', 'own', 50, 1],
  ['its account, hours later', 'own', 70, 0],
  ['its account, on a clock that has been set back since', 'own', -70, 1],
  ['another account', 'other', 50, 0],
  ['an account that the phone did not know', '', 50, 0],
])('an unconfirmed alarm from before a restart, for %s', async (_, account, minutes, count) => {
  const time = Date.now() - minutes * 60_000
  await endApp({ account, time, since: time })
  const sent = phone.alarms.length
  stop = logIn()
  await answer(['1 silent 2'])
  expect([phone.recorders, phone.alarms.length - sent]).toEqual([count, count])
})

test.each([
  ['which has handled it', [anAlarm('14 silent 2')], 0],
  ['which does not answer', REPLIES.unknown, 1],
])('an alarm from before a restart is only recorded after a look at the desk, %s', async (_, reply, recorders) => {
  await endApp({ account: 'own', time: Date.now() - 600_000, since: Date.now(), before: [] })
  const sent = phone.alarms.length
  stop = logIn()
  // The saved alarm already makes the question urgent, but is taken into `raised`, and so
  // recorded, only when the reply is in.
  expect([phone.recorders, phone.isUrgent]).toEqual([0, true])
  // The parameter hides the helper `reply`. A rejected promise passed here makes the request
  // reject, and without an answer nothing is sent again.
  phone.questions.at(-1)!(reply)
  await settled()
  expect([phone.recorders, phone.alarms.length - sent]).toEqual([recorders, 0])
})

test('no recording is ended by an old alarm, though no status came before it, or begun by that of another phone', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  stop()
  Constant.userInfo = undefined
  // The question of this login stays open, so the alarm below is raised with `before` undefined
  // and cannot tell old alarms by a list.
  stop = logIn()
  await raise()
  // Alarm 14 was over when first seen and ends nothing. Alarm 15 appears open, may drop out of a
  // reply, and ends the recording once handled. Alarm 16 then belongs to no record here and starts
  // none.
  for (const [alarms, recorders] of [
    [['14 silent 2'], 1],
    [['14 silent 2', '15 silent 0'], 1],
    [['14 silent 2'], 1],
    [['14 silent 2', '15 silent 2'], 0],
    [['15 silent 2', '16 silent 0'], 0],
  ] as const) {
    void getAlarmStatus()
    await answer([...alarms])
    expect(phone.recorders).toBe(recorders)
  }
})

test('an alarm of yesterday that is still open does not pass for one that got no reply, though no status came before it', async () => {
  stop()
  Constant.userInfo = undefined
  stop = logIn()
  await raise('unknown')
  // Created 24 hours before the tap, so being open and silent is not enough to match.
  phone.questions.at(-1)!([{ ...anAlarm('17 silent 1'), sm_al_CreateTime: format(new Date(Date.now() - 86_400_000)) }])
  await settled()
  expect(raised.silent?.state).toBe('unknown')
})

test('an alarm that another phone has raised since then does not bring back one that is over', async () => {
  const time = Date.now() - 5 * 3_600_000
  // With an empty `before`, alarm 17 counts as new, yet it was created five hours after the tap.
  // The saved alarm is past its hour and becomes 'lost'.
  await endApp({ account: 'own', time, since: time, before: [] })
  stop = logIn()
  phone.questions.at(-1)!([
    { ...anAlarm('17 silent 0'), sm_al_CreateTime: format(nowInChina(), 'yyyy-MM-dd HH:mm:ss') },
  ])
  await settled()
  expect([phone.recorders, raised.silent?.state]).toEqual([0, 'lost'])
})

test('on a phone that is set to another zone, what the desk lists is still found to be the alarm without a reply', async () => {
  // Moves the local zone away from the one in which the creation time below is written; afterEach
  // undoes it.
  vi.stubEnv('TZ', 'Australia/Sydney')
  stop()
  Constant.userInfo = undefined
  stop = logIn()
  await raise('unknown')
  const sm_al_CreateTime = format(nowInChina(), 'yyyy-MM-dd HH:mm:ss')
  phone.questions.at(-1)!([{ ...anAlarm('17 silent 0'), sm_al_CreateTime }])
  await settled()
  expect(raised.silent?.state).toBe('done')
})

test('a login that comes during an alarm does not end it', async () => {
  Constant.userInfo = undefined
  send('silent')
  // The alarm was raised without a user, so the watcher on `userId` finds no other owner and lets
  // it run on.
  logIn()
  expect(phone.recorders).toBe(1)
  await reply('done')
  expect(phone.recorders).toBe(1)
})

test('a reply that comes too late to count does not hide the end of the alarm', async () => {
  await raise()
  await answer(['12 silent 0'])
  void getAlarmStatus()
  const overtaken = phone.questions.at(-1)
  void getAlarmStatus()
  // The newer question makes this reply void as a whole: its list is not stored either, so the
  // next reply still shows the end as news.
  await answer(['12 silent 2'], overtaken)
  await answer(['12 silent 2'])
  expect(phone.recorders).toBe(0)
})

test('a shell that is made anew ends neither the recording nor its badge', async () => {
  await raise()
  await answer(['12 silent 0'])
  stop()
  // Follows again without a logout, so the user stays the same and nothing runs forgetAlarms.
  stop = followAlarms()
  expect([phone.recorders, sosAlarms.silent]).toEqual([1, 'waiting'])

  await answer(['12 silent 2'])
  expect(phone.recorders).toBe(0)
})
