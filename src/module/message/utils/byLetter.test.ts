/*
 * Checks the grouping and its order with one mixed list.
 */
import { expect, test } from 'vitest'
import { byLetter } from './byLetter'

test('names are grouped by their sound, surnames by theirs, and the rest comes last', () => {
  // 曾 and 单 would fall under C and D by their usual readings; the surname table moves them.
  const names = ['10086', '周远山', '曾可', 'Émile', '安然', '陈知行', ' ivy', '', '单雨', '啊呀', '蔡青']
  const groups = byLetter(names.map((name) => ({ name })))

  expect(groups.map(({ letter, items }) => `${letter}:${items.map(({ name }) => name)}`)).toEqual([
    'A:啊呀,安然',
    'C:蔡青,陈知行',
    'E:Émile',
    'I: ivy',
    'S:单雨',
    'Z:曾可,周远山',
    '#:,10086',
  ])
})
