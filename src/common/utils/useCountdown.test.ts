/*
 * Runs the countdown on fake timers and moves the clock in mid-count.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useCountdown } from './useCountdown'

afterEach(() => {
  vi.useRealTimers()
})

// Set back at 90 left, the first tick 200 ms later starts again from 90; after 9.8 more seconds
// 80.2 remain, shown as 81.
test.each([
  ['goes on counting when the clock is set back', -10 * 60, 81],
  ['has counted on through a sleep', 40, 40],
  ['is over after a long one', 10 * 60, 0],
])('a countdown %s', (_, jump, shown) => {
  vi.useFakeTimers()
  const scope = effectScope()
  const { left, start } = scope.run(useCountdown)!
  start(100)
  vi.advanceTimersByTime(10_000)
  vi.setSystemTime(Date.now() + jump * 1000)
  vi.advanceTimersByTime(10_000)
  expect(left.value).toBe(shown)
  scope.stop()
})
