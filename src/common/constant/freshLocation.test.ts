/*
 * Checks how long callers wait for a position and when its watches end, on a fake clock and with a
 * fake phone. `phone.allow` answers the latest permission request, `found` sends a fix to every
 * open watch, and the size of `phone.watches` tells whether one is left. The tested module
 * remembers the last permission answer from one test to the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import type { MyLocation } from '../model/MyLocation'
import { Constant } from './Constant'
import { followLocation, hoursAgo, onFirstFix, renewLocation } from './freshLocation'

/**
 * Hoisted, because the mocks below are lifted above the imports and need it there.
 */
const phone = vi.hoisted(() => ({
  watches: new Set<(fix: MyLocation) => void>(),
  allow: (() => {}) as (isAllowed: boolean) => void,
}))
vi.mock('../phone/permissions', () => ({
  requestPermissionLocation: () => new Promise<boolean>((answer) => (phone.allow = answer)),
}))
vi.mock('../phone/watchPlace', () => ({
  watchPlace(onFix: (fix: MyLocation) => void) {
    phone.watches.add(onFix)
    return () => phone.watches.delete(onFix)
  },
}))

const HOUR = 3_600_000
const found = (longitude: string, age = 0) =>
  phone.watches.forEach((tell) => tell({ longitude, time: Date.now() - age }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  Constant.myLocation = undefined
})

test('a part that closes before the permission is answered leaves no watch', async () => {
  const part = effectScope()
  part.run(followLocation)
  part.stop()
  phone.allow(true)
  await vi.advanceTimersByTimeAsync(0)
  expect(phone.watches.size).toBe(0)
})

// The last column is the wait in milliseconds. A fix of one minute is under the limit of three and
// costs nothing; one of ten minutes is worth 3000, and one of an hour 10,000.
test.each([
  ['of a minute ago is taken as it is', HOUR / 60, () => {}, '1', 0],
  ['of an hour ago waits for the next one', HOUR, () => found('2'), '2', 0],
  ['of an hour ago does not take another old one for it', HOUR, () => found('2', HOUR), '2', 10_000],
  ['of ten minutes ago waits for a moment only', HOUR / 6, () => {}, '1', 3000],
  ['of an hour ago waits for longer', HOUR, () => {}, '1', 10_000],
  ['of an hour ago does not wait when the phone is locked', HOUR, lock, '1', 0],
  ['that nobody knows yet waits for the first one', undefined, () => found('2'), '2', 0],
] as const)('a position %s', async (_, age, happen, longitude, waited) => {
  Constant.myLocation = age === undefined ? age : { longitude: '1', time: Date.now() - age }
  const begun = Date.now()
  const renewed = renewLocation().then(() => Date.now() - begun)
  // Comes after `renewLocation`, which opens its watch and listens for the lock before it first
  // waits.
  happen()
  // Outlasts the longest patience and reaches the 20 seconds after which a watch is ended, even if
  // its caller went on long before.
  await vi.advanceTimersByTimeAsync(20_000)
  expect([Constant.myLocation?.longitude, await renewed, phone.watches.size]).toEqual([longitude, waited, 0])
})

// Only whole hours count: one millisecond short of an hour rounds down to 0, and -1 to a negative
// hour.
test.each([
  [10 * HOUR, '10小时前的位置：'],
  [HOUR - 1, ''],
  // The phone's clock has been set back.
  [-1, ''],
])('a position of %i ms ago is called %j', (age, words) => {
  Constant.myLocation = { time: Date.now() - age }
  expect(hoursAgo()).toBe(words)
})

// Needs no waiting, as a watch would be opened within the call itself.
test('behind the dialler, which may put the app to sleep at once, no position is waited for', () => {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  void renewLocation()
  expect(phone.watches.size).toBe(0)
  hidden.mockRestore()
})

test.each([
  [false, 0],
  [true, 3000],
])('with the position allowed: %s, the first one is waited for for %i ms', async (isAllowed, waited) => {
  const part = effectScope()
  part.run(followLocation)
  phone.allow(isAllowed)
  // Lets the answer arrive before `renewLocation` looks at it.
  await vi.advanceTimersByTimeAsync(0)
  const begun = Date.now()
  const renewed = renewLocation().then(() => Date.now() - begun)
  await vi.advanceTimersByTimeAsync(20_000)
  expect(await renewed).toBe(waited)
  part.stop()
})

// Each fix is compared with the one before. The first counts from 0 and reloads, one a minute
// later does not, and one an hour later exceeds three minutes and reloads again.
test('a list with distances is loaded anew at the first fix, and at the first after a sleep', async () => {
  const reload = vi.fn()
  const list = effectScope()
  list.run(() => onFirstFix(reload))
  for (const [passed, times] of [
    [0, 1],
    [HOUR / 60, 1],
    [HOUR, 2],
  ] as const) {
    await vi.advanceTimersByTimeAsync(passed)
    Constant.myLocation = { longitude: '105.4', latitude: '28.9', time: Date.now() }
    await nextTick()
    expect(reload).toHaveBeenCalledTimes(times)
  }
  list.stop()
})

/**
 * Sends the event only; `document.hidden` stays as it is, since the wait ends at any change of
 * visibility.
 */
function lock() {
  document.dispatchEvent(new Event('visibilitychange'))
}
