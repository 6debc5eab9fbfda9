import { expect, test } from 'vitest'
import { isCardId, isChinaPhoneLegal } from './Verification'

test.each([
  ['11010519491231002X', true],
  ['11010519491231002x', true],
  ['110105194912310021', false],
  ['110105194913310021', false],
  ['11010519491231002X ', false],
  [undefined, false],
])('ID number %j passes: %s', (number, passes) => {
  expect(isCardId(number)).toBe(passes)
})

test.each([
  ['19712345678', true],
  ['12812345678', false],
  ['1381234567', false],
  [' 13812345678', false],
])('phone number %j passes: %s', (number, passes) => {
  expect(isChinaPhoneLegal(number)).toBe(passes)
})
