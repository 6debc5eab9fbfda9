/*
 * Checks the wallet's small calculations: typed amounts, totals in fen shown as yuan, sufficient
 * balances and the days of a month.
 */
import { expect, test } from 'vitest'
import { covers, totalText } from '../model/WalletItem'
import { withKey } from './amountKeys'
import { daysOf } from './months'

// Keys are fed in one at a time. In "050" the last 0 is refused because "05" still starts with 0
// and has no point.
test.each([
  ['1.234', '1.23'],
  ['.', ''],
  ['00', '0'],
  ['050', '05'],
  ['0.05', '0.05'],
  ['100..0.00', '100.00'],
])('the keys %s give the amount "%s"', (keys, amount) => expect([...keys].reduce(withKey, '')).toBe(amount))

test.each([
  [[], '0.0'],
  [['1250', '34'], '12.84'],
  [['10', '20'], '0.3'],
  [['1250', undefined], '--'],
])('the balances %j make %s', (balances, total) =>
  expect(totalText(balances.map((Balance) => ({ Balance })))).toBe(total),
)

test.each([
  ['1000', 1000, true],
  ['1000', 1001, false],
  [undefined, 1001, true],
])('a balance of %s covers %i: %s', (Balance, fen, does) => expect(covers({ Balance }, fen)).toBe(does))

// `Date` counts months from 0, so month 1 is February, here in a leap year.
test.each([
  [new Date(2024, 1, 1, 0, 30), '2024-02-1', '2024-02-29'],
  [new Date(2026, 11, 31, 23, 30), '2026-12-1', '2026-12-31'],
])('the month of %s', (day, BeginTime, EndTime) => expect(daysOf(day)).toEqual({ BeginTime, EndTime }))
