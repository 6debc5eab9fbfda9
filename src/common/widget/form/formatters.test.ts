/*
 * Calls the filters directly with the text before and after a change, and checks what the field
 * would then hold.
 */
import { expect, test, vi } from 'vitest'
import { MyPrecisionLimitFormatter, PrecisionLimitFormatter } from './formatters'

test.each(['', '0', '01', '100', '.', '.5', '12.', '12.34', '00.5'])('an amount field takes "%s"', (typed) => {
  expect(PrecisionLimitFormatter()('7', typed)).toBe(typed)
})

test.each(['00', '007', '1.234', '1.2.', '1a', '-1', '1 ', '1e3', '１'])('an amount field refuses "%s"', (typed) => {
  expect(PrecisionLimitFormatter()('7', typed)).toBe('7')
})

// The last column counts calls of `onDelete`: emptying "5" leaves a blank without a call, and a
// further deletion in that blank makes one.
test.each([
  ['5', '', ' ', 0],
  [' ', '', ' ', 1],
  ['5', 'a', '5', 0],
  [' ', ' a', ' ', 0],
  [' ', ' 7', '7', 0],
  ['1', '12', '2', 0],
  ['1', '1a', '1', 0],
  [' ', ' 12345', '5', 0],
  [' ', '  ', '  ', 0],
])('a code box with "%s" changed to "%s" holds "%s"', (before, typed, held, deletions) => {
  const onDelete = vi.fn()
  expect(MyPrecisionLimitFormatter(onDelete)(before, typed)).toBe(held)
  expect(onDelete).toHaveBeenCalledTimes(deletions)
})
