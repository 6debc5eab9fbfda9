/*
 * Tests the two notification connections of a logged-in user, told apart by the end of their
 * address, `plain` or `tls`. A fake WebSocket records in `made` each socket in the order of its
 * making, and a faked clock drives heartbeats, retries and time limits. Before each test user 7
 * logs in and `followUser` starts, so both sockets are there but not yet open; a test opens,
 * closes or feeds them by hand.
 */
import { Constant } from '@/common/constant/Constant'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { onNotification } from './SocketMessage'
import { followUser, loginChat, radioNotify } from './sockets'

let made: FakeSocket[]

class FakeSocket {
  /**
   * `NotificationSocket` compares `readyState` with `WebSocket.OPEN`, so the fake needs it as a
   * static.
   */
  static OPEN = 1
  readyState = 0
  sent: string[] = []
  madeAt = Date.now()
  url: string
  /**
   * `hangUp` sets the handlers to null, hence the optional calls below.
   */
  onopen?: () => void
  onclose?: () => void
  onmessage?: (event: { data: string }) => void

  constructor(url: string) {
    this.url = url
    made.push(this)
  }
  send = (text: string) => this.sent.push(text)
  open() {
    this.readyState = 1
    this.onopen?.()
    return this
  }
  /**
   * Runs `onclose` at once. `hangUp` detaches the handlers first, so the handler runs only when a
   * test closes the socket, as a server would.
   */
  close() {
    this.readyState = 3
    this.onclose?.()
  }
}

/**
 * The check for `ws` also proves that the http address was converted.
 */
const on = (line: string) => made.filter(({ url }) => url.startsWith('ws') && url.endsWith(line))
const latest = (line: string) => on(line).at(-1)!
const alive = () => made.filter(({ readyState }) => readyState < 3)
const logIn = (smUiID: string) => (Constant.userInfo = { smUiID, token: `token-${smUiID}` })

let stop: () => void
beforeEach(() => {
  made = []
  // Must come before `followUser`, or its timers would run on the real clock.
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', FakeSocket)
  logIn('7')
  stop = followUser()
})
afterEach(() => {
  // Stops while the clock is still faked, so that the pending fake timers can be cleared.
  stop()
  vi.useRealTimers()
})

test('every connection starts with its logins, and has one heartbeat', () => {
  const sos =
    '{"action":"Login","DataType":"1","SystemName":"全域青萝驿","UserName":"7","UserData":{"appTypeID":"1","sysID":"61"}}'
  const chat =
    '{"action":"Login","DataType":"0","SystemId":"16","SystemName":"穹禾通讯录","UserName":"138","UserData":{"appTypeID":"1","sysID":"61"}}'
  expect(latest('tls').open().sent).toEqual([
    '{"action":"Login","DataType":"12","SystemName":"棠梨SOS","UserName":"7"}',
  ])
  expect(latest('plain').open().sent).toEqual([sos])
  loginChat('138')
  expect(latest('plain').sent).toEqual([sos, chat])

  latest('plain').close()
  // The first retry waits 0 ms, but it is still a timer and has to be run.
  vi.advanceTimersByTime(0)
  const { sent } = latest('plain').open()
  // Heartbeats fall at 31,000 and 62,000 ms, so one has gone out here and the second is 1 ms away.
  // A timer left from the closed connection would add more.
  vi.advanceTimersByTime(61_999)
  expect(sent).toEqual([sos, chat, '*'])
  vi.advanceTimersByTime(1)
  expect(sent).toEqual([sos, chat, '*', '*'])
})

test.each([
  ['refuses', (socket: FakeSocket) => socket.close()],
  ['hangs up at once', (socket: FakeSocket) => socket.open().close()],
])('a server that %s is tried ever more rarely, and at once after a steady connection', (_, fail) => {
  latest('tls').open()
  function pauseAfter(end: (socket: FakeSocket) => void) {
    const [socket, endedAt] = [latest('plain'), Date.now()]
    end(socket)
    // Steps from timer to timer until a new socket has replaced the one that ended.
    while (latest('plain') === socket) vi.advanceTimersToNextTimer()
    return (latest('plain').madeAt - endedAt) / 1000
  }
  // After the first try at once the pause is 1000 * 2 ** (failures - 1) ms; the seventh would be
  // 32 seconds and is cut to 30.
  expect(Array.from({ length: 8 }, () => pauseAfter(fail))).toEqual([0, 1, 2, 4, 8, 16, 30, 30])
  latest('plain').open()
  // Ten seconds open is past `STEADY_AFTER`, so the failures are forgotten.
  vi.advanceTimersByTime(10_000)
  expect(pauseAfter((socket) => socket.close())).toBe(0)
})

test('a handshake that never ends is given up', () => {
  // The handshake limit of 15 seconds closes the first socket, and the retry makes the second at
  // once.
  vi.advanceTimersByTime(16_000)
  expect(on('plain').map(({ readyState }) => readyState)).toEqual([3, 0])
})

test('the return of the app renews what is down, the return of the network both', () => {
  latest('tls').open()
  // Leaves a retry pending, which the reconnection on return has to replace, or a third socket
  // would follow.
  latest('plain').close()
  document.dispatchEvent(new Event('visibilitychange'))
  expect([on('plain').length, on('tls').length]).toEqual([2, 1])
  window.dispatchEvent(new Event('online'))
  expect([on('plain').length, on('tls').length, alive().length]).toEqual([3, 2, 2])
})

test.each([
  ['the return of the app', () => document.dispatchEvent(new Event('visibilitychange'))],
  ['the next heartbeat', () => vi.advanceTimersByTime(31_000)],
])('after a sleep %s renews connections that look open', (_, wake) => {
  for (const line of ['plain', 'tls']) latest(line).open()
  // Moves the clock by ten minutes without firing timers, as a sleep does. That is past
  // `TRUSTED_FOR`, 93 seconds.
  vi.setSystemTime(Date.now() + 600_000)
  wake()
  expect([on('plain').length, on('tls').length, alive().length]).toEqual([2, 2, 2])
})

/** The connection still looks open. */
function loseNetwork(socket: FakeSocket) {
  socket.open()
  window.dispatchEvent(new Event('offline'))
}

/**
 * `NotifyMessage` is JSON within the JSON of the frame, hence the double parse.
 */
const signals = () =>
  latest('plain').sent.flatMap((frame) => (frame.includes('Radio') ? JSON.parse(JSON.parse(frame).NotifyMessage) : []))

// The waits lie on either side of `SIGNAL_LASTS`, 15 seconds. After 16 the promise has already
// settled as false, so the opening that follows sends nothing.
test.each([
  ['at once', (socket: FakeSocket) => socket.open(), 0, ['ring', 'give up']],
  ['with the next connection', (socket: FakeSocket) => socket.open().close(), 14_000, ['ring', 'give up']],
  ['when the network is back', loseNetwork, 14_000, ['ring', 'give up']],
  ['not once they are old', (socket: FakeSocket) => socket.close(), 16_000, []],
])('call signals go out %s', async (_, arrange, wait, arrived) => {
  arrange(latest('plain'))
  // Not awaited, so that both signals wait at the same time and their order is tested.
  const sent = ['ring', 'give up'].map((signal) => radioNotify('8', [signal]))
  await vi.advanceTimersByTimeAsync(wait)
  if (wait) latest('plain').open()
  expect(await Promise.all(sent)).toEqual([Boolean(arrived.length), Boolean(arrived.length)])
  expect(signals()).toEqual(arrived)
})

test('a new login of the same user costs neither the connections nor a signal that waits', async () => {
  latest('tls').open()
  loginChat('138')
  const sent = radioNotify('8', ['ring'])
  // Only the token differs. Disposing of the connection here would empty its waiting list and lose
  // the ring.
  Constant.userInfo = { smUiID: '7', token: 'renewed' }
  latest('plain').open()
  expect([await sent, signals(), made.length]).toEqual([true, ['ring'], 2])
})

test('the next user inherits no connection and no chat login', () => {
  loginChat('138')
  logIn('')
  // Comes while nobody with an id is logged in, and must not be kept for user 8.
  loginChat('138')
  logIn('8')
  // One login on each connection; a chat login carried over would add a third name, 138.
  expect(alive().flatMap((socket) => socket.open().sent.map((frame) => JSON.parse(frame).UserName))).toEqual(['8', '8'])
})

test.each([
  ['a logout', () => (Constant.userInfo = undefined)],
  ['a user without an id', () => logIn('')],
  ['the end of the shell', () => stop()],
])('after %s nothing connects again', (_, end) => {
  latest('plain').open()
  // One connection now has a heartbeat pending and the other a retry; the timer count below shows
  // that both are cleared.
  latest('tls').close()
  end()
  window.dispatchEvent(new Event('online'))
  expect([made.length, alive().length, vi.getTimerCount()]).toEqual([2, 0, 0])
})

const frame = (inner: unknown, outer = {}) => JSON.stringify({ ...outer, NotifyMessage: JSON.stringify(inner) })
const CHAT = { SystemName: '穹禾通讯录' }

// Each row gives the connection, the frame, the chat account and the topics expected. Types 6 and
// 2 count only on `tls`, a call on both connections, and chat needs an account logged in. The last
// four rows hold no readable notification.
test.each([
  ['tls', frame({ MessageType: 6 }), '', ['sosChat', 'alarmStatus']],
  ['tls', frame({ MessageType: '2' }), '', ['alarmStatus']],
  ['plain', frame({ MessageType: '6' }), '', []],
  ['plain', frame({ MessageType: '4' }), '', []],
  ['plain', frame({ MessageType: '888888' }), '', ['call']],
  ['tls', frame({ MessageType: 888888 }, CHAT), '', ['call']],
  ['plain', frame({ data: [] }, CHAT), '138', ['chat']],
  ['tls', frame({}, CHAT), '138', ['chat']],
  ['plain', frame({ data: [] }, CHAT), '', []],
  ['plain', frame({ data: 'x' }, CHAT), '138', []],
  ['tls', '{"NotifyMessage":{"MessageType":"4"}}', '', []],
  ['tls', '{"NotifyMessage":"{"}', '', []],
  ['tls', frame(null), '', []],
  ['tls', '*', '', []],
])('on the %s connection %s (chat account "%s") is announced as %j', (line, data, chatAccount, topics) => {
  const heard: string[] = []
  latest(line).open()
  const stops = (['chat', 'call', 'alarmStatus', 'sosChat'] as const).map((topic) =>
    onNotification(topic, () => heard.push(topic)),
  )
  if (chatAccount) loginChat(chatAccount)
  // `heard` is read without waiting, so the listeners have to be called synchronously.
  latest(line).onmessage!({ data })
  // The listeners live in the module and would otherwise hear the frames of later tests.
  for (const stopListening of stops) stopListening()
  expect(heard).toEqual(topics)
  expect(Constant.userInfo).toBeDefined()
})

test('a call that comes before the code that rings is heard, unless the caller must have given up', () => {
  const heard: unknown[] = []
  const { onmessage } = latest('plain').open()
  onmessage!({ data: frame({ MessageType: '888888', roomId: 1 }) })
  // Ages the first call past the 15 seconds of `RINGS_FOR`; the second stays fresh.
  vi.advanceTimersByTime(16_000)
  onmessage!({ data: frame({ MessageType: '888888', roomId: 2 }) })
  // Registers and stops at once. The first listener empties the list of early calls, so the second
  // hears nothing and room 2 appears once.
  onNotification('call', ({ roomId }) => heard.push(roomId))()
  onNotification('call', ({ roomId }) => heard.push(roomId))()
  expect(heard).toEqual([2])
})

test('who rings for such a call also hears that its caller has given up since', () => {
  const heard: unknown[] = []
  const stops: (() => void)[] = []
  const ring = () => stops.push(onNotification('call', ({ action }) => heard.push(action)))
  const { onmessage } = latest('plain').open()
  for (const action of ['REQUEST_CHAT', 'RECEIVED']) onmessage!({ data: frame({ MessageType: '888888', action }) })
  // `ring` registers during the replay. The early list is already emptied, so it does not get
  // REQUEST_CHAT again, but `announce` gathers the listeners anew for each signal, so RECEIVED
  // reaches it.
  stops.push(onNotification('call', ({ action }) => action === 'REQUEST_CHAT' && ring()))
  for (const stopListening of stops) stopListening()
  expect(heard).toEqual(['RECEIVED'])
})
