/*
 * Covers the change from metres to kilometres and the cutting of whole numbers.
 */
import { expect, test } from 'vitest'
import { getDistance, getInt } from './numbers'

// The unit is chosen before rounding, so 999.996 stays in metres and shows as 1000.0m.
test.each([
  ['2345', '2.35km'],
  ['1000', '1.0km'],
  ['850', '850.0m'],
  ['999.996', '1000.0m'],
  ['null', ''],
  ['', ''],
])('%j metres show as %j', (metres, text) => {
  expect(getDistance(metres)).toBe(text)
})

test('whole numbers are cut toward zero, and what is no number counts as 0', () => {
  expect(['-2.9', '12.0', 'null', '0x10', undefined].map(getInt)).toEqual([-2, 12, 0, 0, 0])
})
