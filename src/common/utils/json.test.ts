/*
 * Pins down which numbers decodeJson hands over as texts, what it refuses, and how encodeJson
 * writes a missing value.
 */
import { expect, test } from 'vitest'
import { decodeJson, encodeJson } from './json'

test('numbers keep their digits, and digits inside texts are left alone', () => {
  // String(Number('12.0')) is "12", not the token, so it becomes a text; 12 and -12.5 print as
  // they came and stay numbers.
  const reply = String.raw`{"id":9007199254740993,"price":12.0,"n":12,"half":-12.5,"text":"a \"12.0\" b\\","next":1.50}`
  expect(decodeJson(reply)).toEqual({
    id: '9007199254740993',
    price: '12.0',
    n: 12,
    half: -12.5,
    text: 'a "12.0" b\\',
    next: '1.50',
  })
})

test.each(['', '<html>', '{"a":012}', '{"a":1'])('%j is no JSON', (text) => {
  expect(decodeJson(text)).toBeUndefined()
})

test('a key without a value travels as null, in its place', () => {
  expect(encodeJson({ b: undefined, a: { PostCode: undefined }, zero: 0 })).toBe(
    '{"b":null,"a":{"PostCode":null},"zero":0}',
  )
})

// Beside a plain 1, each must trip the quick check by itself, or the reply would be parsed without
// quoting it.
test.each(['9007199254740993', '-12.0', '1.50', '1e3', '-0', '0.0000001', '0.10000000000000001'])(
  '%s keeps its digits as the only such number of a reply',
  (digits) => expect(decodeJson(`{"n":1,"list":[ ${digits}]}`)).toEqual({ n: 1, list: [digits] }),
)
