/*
 * Fixes the clock and the computer's offset to check which zone `dateTime` writes.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { dateTime, keepLocalTime } from './time'

test("the sandbox keeps China's time, until it is told to keep the computer's", () => {
  // 17:00 UTC is 01:00 the next day at UTC+8, and 10:00 at UTC-7, whose offset is 420 minutes.
  vi.setSystemTime('2026-05-01T17:00:00Z')
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(7 * 60)
  onTestFinished(() => void vi.useRealTimers())
  expect(dateTime()).toBe('2026-05-02 01:00:00')
  keepLocalTime()
  expect(dateTime()).toBe('2026-05-01 10:00:00')
})
