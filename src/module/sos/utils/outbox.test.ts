/*
 * Drives the outbox with fake timers, while upload, filing, the store and the connection are
 * played by mocks. A segment goes in through `deliver` with the sender of that moment, the clock
 * is moved on by seconds, and the test then reads which address was sent with which token. The
 * outbox keeps its queue in a module variable that is not reset between tests, so each test must
 * end with its segments accepted, or the next one inherits them.
 */
import { saveString } from '@/common/constant/SpStorage'
import { NoReply } from '@/common/http/NoReply'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Sender } from './goHttp'
import { deliver, sendWaiting } from './outbox'

const service = vi.hoisted(() => ({ upload: vi.fn(), file: vi.fn(), user: { id: '7', token: 'first' } }))
vi.mock('@/common/http/uploads', () => ({ uploadFileImage: service.upload }))
// With the phone online, a failed try counts against its segment; offline, `sendInOrder` would
// stop before counting.
vi.mock('@/common/phone/connectivity', () => ({ isOnline: () => true }))
vi.mock('./keptSegments', () => ({ keep() {}, discard() {}, readKept: async () => [] }))
vi.mock('./goHttp', () => ({ currentSender: () => service.user, sendRecording: service.file }))

const record = (name: string) => deliver({ file: new File([], name), seconds: 30 }, service.user)
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
const filed = () => service.file.mock.calls.map(([{ token }, address]) => `${address} ${token}`)

beforeEach(() => {
  vi.useFakeTimers()
  service.user = { id: '7', token: 'first' }
  service.upload.mockReset().mockImplementation(async ({ name }) => name)
  service.file.mockReset().mockResolvedValue(true)
})
afterEach(() => void vi.useRealTimers())

const FAILURES = [
  ['refusal', async () => undefined],
  ['server error', () => Promise.reject(new NoReply())],
] as const

test.each(FAILURES)('an outage (%s) that ends between two uploads keeps the order', async (_, fail) => {
  let isDown = true
  service.upload.mockImplementation(fail)
  for (const name of 'abc') record(name)
  await pass(120)
  service.upload.mockImplementation(async ({ name }) => {
    // The service recovers just as c is uploaded, after a and b have failed in the same round.
    // `sendInOrder` then starts over from a before it registers c.
    if (name === 'c') isDown = false
    return isDown ? fail() : name
  })
  await pass(60)

  expect(filed()).toEqual(['a first', 'b first', 'c first'])
})

test.each(FAILURES)(
  'a segment that alone meets a %s again and again lets the later ones pass, and is kept',
  async (_, fail) => {
    service.upload.mockImplementation(async ({ name }) => (name === 'a' ? fail() : name))
    record('a')
    record('b')
    // Tries at 0 and 15 seconds give a two failures, fewer than PATIENCE, so b is still held back.
    // The try at 30 seconds is the third, and b passes.
    await pass(20)
    expect(filed()).toEqual([])
    await pass(20)
    service.upload.mockResolvedValue('a')
    await pass(60)

    expect(filed()).toEqual(['b first', 'a first'])
  },
)

test.each([
  ['another user', { id: '8', token: 'second' }, 'a first'],
  ['the same user', { id: '7', token: 'second' }, 'a second'],
])('a segment that still waits when %s logs in is sent as its own user’s, and uploaded once', async (_, user, last) => {
  service.file.mockRejectedValueOnce(new NoReply())
  record('a')
  await pass(1)
  service.user = user
  await pass(60)

  expect(filed()).toEqual(['a first', last])
  expect(service.upload).toHaveBeenCalledOnce()
})

test('what was recorded before the login goes out with that of the same account', async () => {
  async function logIn(account: string, user: Sender) {
    saveString('userName', account)
    service.user = user
    sendWaiting()
    await pass(1)
  }
  await logIn('own', { id: '', token: '' })
  // Without a user id the segment takes the stored account, own, as its `userId`, and its empty
  // token keeps it from being sent.
  record('a')
  await pass(60)
  await logIn('other', { id: '8', token: 'second' })
  expect(service.upload).not.toHaveBeenCalled()

  await logIn('own', { id: '7', token: 'first' })
  expect(service.file.mock.calls).toEqual([[service.user, 'a', 30]])
})

test('a record that the service always answers with an error silences no other, and is sent ever more rarely', async () => {
  const fail = () => Promise.reject(new NoReply())
  service.file.mockImplementation(fail)
  record('a')
  record('b')
  await pass(60)
  const accepted: string[] = []
  const accept = async (_: object, address: string) => accepted.push(address) > 0
  service.file.mockImplementation((sender, address) => (address === 'a' ? fail() : accept(sender, address)))
  record('c')
  await pass(60)
  expect(accepted).toEqual(['b', 'c'])

  service.file.mockClear()
  await pass(3600)
  // At the longest pause an hour holds 12 tries, and the doubling from 15 seconds adds only a few;
  // a steady 15 seconds would make 240.
  expect(service.file.mock.calls.length).toBeLessThan(20)
  service.file.mockImplementation(accept)
  await pass(300)
  expect(accepted).toEqual(['b', 'c', 'a'])
})
