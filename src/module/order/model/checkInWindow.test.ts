/*
 * Checks the two answers of the check-in window separately, the cut-off time and the day of
 * arrival, each with the clock set by the test.
 */
import { OrderInfo } from '@/common/model/OrderInfo'
import { afterEach, expect, test, vi } from 'vitest'
import { checkInWindow } from './checkInWindow'

// A clock that has been set outlasts its test, so the real one is put back each time.
afterEach(() => void vi.useRealTimers())

// Without seconds, 14:00 counts up to 14:00:59, second 50459 of the day; 14:01:00 is second 50460
// and too late. A text that is no time becomes NaN, and no comparison with NaN holds.
test.each([
  ['14:00', '14:00:59', true],
  ['14:00', '14:01:00', false],
  ['9:30', '10:00:00', false],
  ['14:00:30', '14:00:30', true],
  ['14:00:30', '14:00:31', false],
  ['23', '08:00:00', false],
  ['晚上:十点', '08:00:00', false],
  [null, '00:00:00', false],
])('with the cut-off at %s, checking in at %s is in time: %s', (OpenTime, time, isInTime) => {
  // The offset fixes the moment in Chinese time, whatever zone the machine is in.
  vi.setSystemTime(`2024-03-09T${time}+08:00`)
  const order = OrderInfo.fromJson({ tradeInfo: { OpenTime } })
  expect(checkInWindow(order).isBeforeOpenTime).toBe(isInTime)
})

test.each([
  [['2024-03-10', '2024-03-09'], true],
  [['2024/3/9 0:00:00'], true],
  [['2024-03-08', null], false],
])('rooms from %j make it the day of arrival: %s', (days, isToday) => {
  // Half past midnight in China is still 8 March in UTC, so a day taken from UTC would fail here.
  vi.setSystemTime('2024-03-09T00:30:00+08:00')
  const order = OrderInfo.fromJson({ OrderDetailList: days.map((UseDate) => ({ UseDate })) })
  expect(checkInWindow(order).isCheckInDay).toBe(isToday)
})
