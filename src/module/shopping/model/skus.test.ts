/*
 * Checks which SKU `matchedSku` finds for the marked values: whole ids against parts of longer
 * ones, stock, and groups still open. Each row gives the SKUs, the marks and the properties
 * expected.
 */
import { expect, test } from 'vitest'
import { matchedSku } from './skus'

const group = (...ids: string[]) => ({ children: ids.map((id) => ({ id })) })
/**
 * The ids are chosen to collide: 1 begins 12, and "a.b" as a raw pattern would also fit "axb".
 */
const groups = [group('1', '12', 'a.b'), group('34', '35')]

/** A SKU is written as its properties, with its stock after a blank unless that is 5. */
test.each<[string, string[], (string | undefined)[], string | undefined]>([
  ['1 is not the start of 12', ['12,34', '1,34'], ['1', '34'], '1,34'],
  ['nor the end of 21', ['21,34', '12,34', '34,1'], ['1', '34'], '34,1'],
  ['12 is itself', ['1,34', '12,34'], ['12', '34'], '12,34'],
  ['any sign separates', ['7:12;8:35', '7:1;8:35'], ['1', '35'], '7:1;8:35'],
  ['no stand-in for a missing SKU', ['12,34', '1,35'], ['1', '34'], undefined],
  ['nor for one that is sold out', ['12,34 0', '1,34 0', '112,34'], ['12', '34'], undefined],
  ['ids written together are searched plainly', ['135', '1234'], ['12', '34'], '1234'],
  ['an id is no pattern', ['axb,34', 'a.b,34'], ['a.b', '34'], 'a.b,34'],
  ['the first in stock', ['1,34 0', '34,1 0.5', '1;34'], ['1', '34'], '34,1'],
  ['unreadable stock is none', ['1,34 很多'], ['1', '34'], undefined],
  ['a group is open', ['1,34'], [undefined, '34'], undefined],
  ['nothing is marked', ['1,34'], [], undefined],
])('%s', (_, written, marks, expected) => {
  // "34,1 0.5" becomes the properties "34,1" with stock 0.5, which still counts as in stock;
  // "1,34" gets 5.
  const skus = written
    .map((sku) => sku.split(' '))
    .map(([properties, store_count = '5']) => ({ properties, store_count }))
  expect(matchedSku({ groups, skus }, marks)?.properties).toBe(expected)
})

// Without ids every SKU would pass the search, so the check on the length must come first.
test('a product without groups has nothing to match', () => {
  expect(matchedSku({ groups: [], skus: [{ properties: '', store_count: '5' }] }, [])).toBeUndefined()
})
