import { expect, test } from 'vitest'
import { addDays, format, getTime, parseDate } from './dates'

test.each([
  ['2021/5/1 0:00:00', '2021-05-01 00:00'],
  ['2024-05-01T12:30:00', '2024-05-01 12:30'],
  ['2024-05-01', '2024-05-01 00:00'],
  ['0001-01-01 00:00:00', '0001-01-01 00:00'],
])('%s is read and written in local time', (text, written) => {
  expect(format(parseDate(text)!, 'yyyy-MM-dd HH:mm')).toBe(written)
})

test('days run on into the next year', () => {
  expect(format(addDays(new Date(2024, 11, 31, 23), 1))).toBe('2025-01-01')
})

test('a length of time names its hours only when it has any', () => {
  expect([59, 75, 3600, 3725].map(getTime)).toEqual(['00:59', '01:15', '1:00:00', '1:02:05'])
})
