/*
 * Checks the labels at the borders between calendar days, and input that is no time.
 */
import { expect, test } from 'vitest'
import { getShowTime } from './getShowTime'

// 11 June 2025 is a Wednesday, so weekday names reach back to Sunday the 8th.
test.each([
  ['2025-06-11T00:19', '00:19'],
  ['2025-06-12T08:00', '08:00'],
  ['2025-06-10T23:59', '昨天'],
  ['2025-06-10T00:00', '昨天'],
  ['2025-06-09T23:59', '周一'],
  ['2025-06-08T00:00', '周日'],
  ['2025-06-07T23:59', '06月07日'],
  ['2024-12-31T23:59', '2024年12月31日'],
])('on 11 June at 0:20, %s reads %s', (time, label) =>
  expect(getShowTime(String(Date.parse(time) / 1000), new Date('2025-06-11T00:20'))).toBe(label),
)

// Twenty nines pass the digit check but make an invalid date.
test.each(['', '刚刚', '9'.repeat(20)])('%j is no time and stands as it is', (odd) =>
  expect(getShowTime(odd)).toBe(odd),
)
