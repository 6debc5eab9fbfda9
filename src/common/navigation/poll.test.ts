/*
 * Runs `poll` on fake timers through one slow answer, a return to the app and the stop.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { poll } from './poll'

test('a poll waits for its answer, asks at once when the app comes back, and not after its end', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'))
  const ask = vi.fn(() => new Promise((answer) => setTimeout(answer, 3500)))
  const stop = poll(1000, ask)

  // Asked at 1000, answered at 4500: the ticks at 2000, 3000 and 4000 find the question open, and
  // the next is due at 5000.
  await vi.advanceTimersByTimeAsync(4600)
  expect(ask).toHaveBeenCalledTimes(1)
  comeBack()
  expect(ask).toHaveBeenCalledTimes(2)

  stop()
  await vi.advanceTimersByTimeAsync(10_000)
  comeBack()
  expect(ask).toHaveBeenCalledTimes(2)
})
