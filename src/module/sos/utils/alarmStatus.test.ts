/*
 * Plays out silent alarms against a mocked recorder, outbox and service, and checks how many
 * recorders run, which badges stand in `sosAlarms` and what is sent. Each status question waits in
 * `phone.questions` until a test answers it, so replies can come late or out of order. A test
 * usually raises an alarm, answers with a list of alarms in short words, and then counts the
 * recorders.
 */
import { Constant } from '@/common/constant/Constant'
import { sosAlarms } from '@/common/constant/sosAlarms'
import type { Outcome } from '@/common/http/outcome'
import { UserInfo } from '@/common/model/UserInfo'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { askAfresh, followAlarms } from './alarmStatus'
import { deliver } from './outbox'
import { recordAlarm } from './silentAlarm'

/**
 * Mock factories run before the imports, so the state they share must be hoisted too.
 */
const phone = vi.hoisted(() => ({
  recorders: 0,
  // Replaced whenever a recorder starts, so that a test can end the running segment itself.
  endSegment: async () => {},
  questions: [] as ((alarms?: object[]) => void)[],
}))
vi.mock('@/module/message', () => ({ onNotification: () => () => {} }))
vi.mock('@/common/phone/Record', () => ({
  recordInBackground(_: number, onSegment: typeof phone.endSegment) {
    phone.recorders++
    phone.endSegment = async () => void onSegment()
    return () => phone.recorders--
  },
}))
vi.mock('./outbox')
vi.mock('./goHttp', () => ({
  currentSender: () => ({}),
  SelectAlarmStatus: () => new Promise((answer) => phone.questions.push(answer)),
}))

/** "7 silent 2" is the silent alarm 7, handled. */
function anAlarm(words: string): AlarmStatusInfo {
  // The status stays text: in "2 silent null" it is the word "null", which is neither open nor
  // handled.
  const [sm_al_ID, kind, sm_al_Status] = words.split(' ') as [string, string, string]
  const is = (other: string) => (kind === other ? '1' : '0')
  return { sm_al_ID, sm_al_Status, sm_al_SosStatus: is('silent'), sm_al_NormaStatus: is('network') }
}

/**
 * Answers the latest question unless given another. The timeout lets everything that waits for the
 * reply run before the test looks.
 */
async function answer(alarms: string[], question = phone.questions.at(-1)!) {
  question(alarms.map(anAlarm))
  await new Promise((later) => setTimeout(later))
}

/**
 * A refused alarm asks for no status here, so a test that wants one afterwards calls `askAfresh`
 * itself.
 */
async function raise(outcome: Outcome = 'done') {
  await recordAlarm(async () => outcome)
  if (outcome !== 'refused') askAfresh()
}

function logIn() {
  Constant.userInfo = UserInfo.fromJson({ sm_ui_ID: '7' })
  return followAlarms()
}

let stop: () => void
// Alarm 1 is known as handled before each test, so listing it again must not end a new recording.
beforeEach(async () => {
  vi.mocked(deliver).mockClear()
  stop = logIn()
  await answer(['1 silent 2'])
})
// `phone.recorders` is not set back, so a recording left running would spoil the counts of the
// next test.
afterEach(() => {
  vi.useRealTimers()
  stop()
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
  // Two alarms in a row share one recorder: the count expected is 1, not 2.
  await raise()
  await raise()
  await answer(alarms)

  expect(phone.recorders).toBe(recorders)
  expect({ ...sosAlarms }).toEqual(badges)
})

test('a reply from before the alarm does not end it, and one from before a logout brings no badge back', async () => {
  // This question is put before the alarm and answered after it. Its list lacks the alarm only
  // because it is too old.
  askAfresh()
  const beforeAlarm = phone.questions.at(-1)
  await raise()
  await answer(['8 network 2'], beforeAlarm)
  expect(phone.recorders).toBe(1)
  await answer(['9 silent 0'])

  askAfresh()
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
    // The pair counts running recorders and calls of `deliver`. The segment ends after the outcome
    // is known, so a refused alarm must send nothing.
    await raise(outcome)
    await phone.endSegment()
    await answer([...alarms])
    expect([phone.recorders, vi.mocked(deliver).mock.calls.length]).toEqual(left)
  },
)

test('an alarm without a reply is recorded for two minutes, and again as soon as it is listed, however late', async () => {
  // Only the date is faked, because `answer` needs a real `setTimeout` to go on.
  vi.useFakeTimers({ toFake: ['Date'] })
  await raise('unknown')
  // The clock moves on after each look, so the three fall at 0, 121 and 242 seconds. The second is
  // past the two minutes; the third shows that a late listing starts the recording again.
  for (const [alarms, recorders] of [
    [['12 network 2'], 1],
    [[], 0],
    [['12 network 2', '13 silent 0'], 1],
  ] as const) {
    askAfresh()
    await answer([...alarms])
    expect(phone.recorders).toBe(recorders)
    vi.setSystemTime(Date.now() + 121_000)
  }
})

test('an alarm that is handled while the next is on its way does not end the recording', async () => {
  await raise()
  await answer(['12 silent 1'])
  // Holding back the reply keeps the second alarm on its way while the end of the first comes in.
  let reply!: (outcome: Outcome) => void
  const next = recordAlarm(() => new Promise((resolve) => (reply = resolve)))
  askAfresh()
  await answer(['12 silent 2'])
  expect(phone.recorders).toBe(1)

  reply('refused')
  await next
  // The same list that was not enough before now ends the recording, as no other alarm is pending.
  askAfresh()
  await answer(['12 silent 2'])
  expect(phone.recorders).toBe(0)
})

test.each(['done', 'unknown'] as const)(
  'the end of an alarm is not that of the next (%s), which the desk lists later or never',
  async (outcome) => {
    vi.useFakeTimers({ toFake: ['Date'] })
    await raise()
    await answer(['12 silent 1'])
    // Alarm 12 was open when the next was raised, so its end must not be taken for that of the new
    // one, whichever way that turned out.
    for (const next of [outcome, 'unknown'] as const) {
      await raise(next)
      await answer(['12 silent 2', '13 network 2'])
      expect(phone.recorders).toBe(1)
    }
    // By now the new alarm has gone unlisted for more than two minutes, which ends the recording.
    vi.setSystemTime(Date.now() + 121_000)
    askAfresh()
    await answer(['12 silent 2', '13 network 2'])
    expect(phone.recorders).toBe(0)
  },
)

test('an alarm that was refused does not forget the one before, of which nothing was heard yet', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  await raise('unknown')
  vi.setSystemTime(Date.now() + 121_000)
  await answer([])
  // The refusal must leave the earlier alarm remembered: when 12 is listed below, it is recorded
  // after all.
  await raise('refused')
  expect(phone.recorders).toBe(0)
  askAfresh()
  await answer(['12 silent 0'])
  expect(phone.recorders).toBe(1)
})

test('an old alarm ends no recording, though no status came before it', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  // Logging in again without an answer means that nothing is known of earlier alarms when the new
  // one is raised.
  stop()
  Constant.userInfo = undefined
  stop = logIn()
  await raise()
  // Alarm 14 is handled from the start and so is taken for an old one. The recording goes on even
  // when 15 drops out of the list, ends once 15 is handled, and resumes when 15 is open again.
  for (const [alarms, recorders] of [
    [['14 silent 2'], 1],
    [['14 silent 2', '15 silent 0'], 1],
    [['14 silent 2'], 1],
    [['14 silent 2', '15 silent 2'], 0],
    [['14 silent 2', '15 silent 1'], 1],
  ] as const) {
    askAfresh()
    await answer([...alarms])
    expect(phone.recorders).toBe(recorders)
  }
})

test('a reply that comes too late to count does not hide the end of the alarm', async () => {
  await raise()
  await answer(['12 silent 0'])
  askAfresh()
  // Answered only after a newer question was put, so it does not count. If it still marked the end
  // of 12 as seen, the valid reply after it would change nothing.
  const overtaken = phone.questions.at(-1)
  askAfresh()
  await answer(['12 silent 2'], overtaken)
  await answer(['12 silent 2'])
  expect(phone.recorders).toBe(0)
})

test('a shell that is made anew ends neither the recording nor its badge', async () => {
  await raise()
  await answer(['12 silent 0'])
  // The user stays logged in between the two calls, unlike in a logout, so recorder and badge must
  // outlast the change.
  stop()
  stop = followAlarms()
  expect([phone.recorders, sosAlarms.silent]).toEqual([1, 'waiting'])

  await answer(['12 silent 2'])
  expect(phone.recorders).toBe(0)
})
