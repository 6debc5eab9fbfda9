/*
 * Builds the agreement for each type of business and checks who is named in it, how many clauses
 * each section has and that no gap was left unfilled. Keys 2 and 2000 must come out as hotel and
 * homestay.
 */
import { mapModel } from '@/common/constant/businessTypes'
import { expect, test } from 'vitest'
import { agreementFor } from './agreement'

test.each([
  ['1', '餐饮', [2, 5, 4, 3]],
  ['1000', '餐饮', [2, 5, 4, 3]],
  ['2', '酒店', [2, 4, 2, 3]],
  ['2000', '民宿', [2, 4, 2, 3]],
  ['3', '旅行社', [2, 4, 2, 4]],
  ['4', '景区', [2, 5, 2, 3]],
  ['8', '购物', [2, 4, 2, 3]],
  ['32', '车站', [2, 4, 2, 3]],
  ['1024', '社区', [2, 4, 2, 3]],
] as const)('business %s signs as %s, with its own clauses and no figure', (key, party, counts) => {
  const { opening, sections } = agreementFor(mapModel.get(key)!)
  const clauses = sections.map((section) => section.clauses)
  expect(clauses.map(({ length }) => length)).toEqual(counts)
  for (const paragraph of [opening, clauses[0]![1], clauses[1]![0]]) expect(paragraph).toContain(party)

  const whole = opening + clauses.join()
  // Three mentions are in the first clause and one is in the second section.
  expect(whole.match(/“翠岭游方”/g)).toHaveLength(4)
  expect(whole).not.toMatch(/\d|undefined/)
})
