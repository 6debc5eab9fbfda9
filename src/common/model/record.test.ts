/*
 * Checks reading and writing through a small nested record, and the completing step of `UserInfo`.
 */
import { expect, test } from 'vitest'
import { integer, keyed, list, plainText, record, text } from './record'
import { UserInfo } from './UserInfo'

const Line = record({ Id: text })
const Order = record({ id: keyed('oi_ID', text), Price: plainText, Count: integer, Line, Lines: list(Line) })

test('reads each key its own way, whatever the service put there', () => {
  // 3.9 is cut to 3, 'oops' is no object, and null is dropped from the list. `Line` is then
  // undefined, which `toEqual` treats as absent.
  expect(Order.fromJson({ oi_ID: 7, Price: true, Count: '3.9', Line: 'oops', Lines: [{ Id: 1 }, null] })).toEqual({
    id: '7',
    Price: 'true',
    Count: 3,
    Lines: [{ Id: '1' }],
  })
})

test('"null" is no text', () => {
  expect(Order.fromJson({ oi_ID: 'null', Price: 'null' })).toEqual({ Price: 'null' })
})

test('writes keys in reading order, missing values as null, nested parts only when present', () => {
  // `Price` was absent, so it was read as the text "null" and is written as that text, not as
  // null.
  expect(JSON.stringify(Order.toJson(Order.fromJson({ Lines: [{}], extra: 1 })))).toBe(
    '{"oi_ID":null,"Price":"null","Count":null,"Lines":[{"Id":null}]}',
  )
})

test('a user without a phone number has the login code for it', () => {
  expect(UserInfo.fromJson({ sm_ui_Phone: '', sm_ui_UserCode: '13800138000' }).smUiPhone).toBe('13800138000')
})
