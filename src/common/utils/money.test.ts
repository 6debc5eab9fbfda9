/*
 * Holds the three ways of writing fen as yuan, and the way back from typed yuan, to exact texts
 * and numbers. Amounts that are no number show as zero in the first two forms and as "" in the
 * third.
 */
import { expect, test } from 'vitest'
import { getDecimal2, getDecimal3, yuanText, yuanToFen } from './money'

test.each([
  ['2050', '20.50', '20.50', '20.5'],
  ['1200', '12.00', '12', '12.0'],
  ['29', '0.29', '0.29', '0.29'],
  ['5', '0.05', '0.05', '0.05'],
  ['-150', '-1.50', '-1.50', '-1.5'],
  ['1999.0', '19.99', '19.99', '19.99'],
  ['null', '0.00', '0', ''],
  [undefined, '0.00', '0', ''],
])('%s fen show as %s, %s and %j', (fen, two, short, shortest) => {
  expect([getDecimal2(fen), getDecimal3(fen), yuanText(fen)]).toEqual([two, short, shortest])
})

test('fractions of a fen are cut, not rounded', () => {
  // 0.29 * 100 is 28.999999999999996 in doubles; rounding to tenths first makes it 29, while 895.5
  // is still cut to 895.
  expect([895.5, 0.29 * 100, 1259.9].map(getDecimal2)).toEqual(['8.95', '0.29', '12.59'])
})

test.each([
  ['1.1', 110],
  ['19.99', 1999],
  ['.5', 50],
  ['7.', 700],
  ['0.299', 29],
  ['.', undefined],
  ['', undefined],
  ['1a', undefined],
])('%j yuan are %s fen', (yuan, fen) => {
  expect(yuanToFen(yuan)).toBe(fen)
})
