/*
 * Checks the bill and the bookable days of a departure, above all where a price or date is
 * missing.
 */
import { addDays, format, today } from '@/common/utils/dates'
import { expect, test } from 'vitest'
import { billOf, isBookable } from './departures'

// The first row is 3 × 510 + 1 × 250 = 1780. An unreadable price blocks "free" only if someone
// would pay it.
test.each([
  ['510', '250', 3, 1, 1780, false],
  ['0', '0', 2, 1, 0, true],
  ['0', undefined, 2, 0, 0, true],
  ['0', undefined, 2, 1, 0, false],
  ['', '0', 1, 0, 0, false],
  ['26600', '0', 0, 1, 0, true],
])('at %s and %s fen, %i adults and %i children pay %i; free: %s', (adult, child, adults, children, total, isFree) => {
  expect(billOf({ ts_pp_Price: adult, ts_pp_ChildPrice: child }, adults, children)).toMatchObject({ total, isFree })
})

// The second half of a timestamp is ignored, and text that is no date fails.
test.each([
  [`${format(today())}T00:00:00`, true],
  [format(addDays(today(), -1)), false],
  ['待定', false],
  [undefined, false],
])('a departure on %s can be booked: %s', (ts_pp_Date, bookable) => {
  expect(isBookable({ ts_pp_Date })).toBe(bookable)
})
