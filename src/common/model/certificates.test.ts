/*
 * Checks that missing captions and impossible dates read as empty.
 */
import { expect, test } from 'vitest'
import { readIdCard, readPassport } from './certificates'

test('a caption that the cloud did not find reads as empty', () => {
  expect(readIdCard({ 姓名: { words: '周远山' } })).toMatchObject({ name: '周远山', nation: '', birthDate: '' })
})

// 19900230 fits the eight-digit pattern and becomes 1990-02-30, but does not survive parsing and
// formatting.
test.each([
  ['19900307', '1990-03-07'],
  ['19901307', ''],
  ['19900230', ''],
])("a passport's birth date %s is read as '%s'", (words, birthDate) => {
  expect(readPassport({ 生日: { words } }).birthDate).toBe(birthDate)
})
