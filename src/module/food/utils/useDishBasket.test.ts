/*
 * Checks the totals and the reactivity of the basket on menus made from raw rows. The rows pass
 * through the real model and categorise, and a finished load stands in for the request. Prices go
 * in as fen and totals come out as yuan.
 */
import { yuanText } from '@/common/utils/money'
import { categorise } from '@/common/widget/menu/categories'
import { expect, test } from 'vitest'
import { computed } from 'vue'
import { FoodInfo } from '../model/FoodInfo'
import { useDishBasket } from './useDishBasket'

/** The service lists the category twice. */
function basketOf(rows: object[]) {
  // The row is spread last, so it can name another category, such as one that is not listed.
  const dishes = rows.map((row) => FoodInfo.fromJson({ FoodTypeName: '热菜', ...row }))
  const value = categorise([{ key: '热菜' }, { key: '热菜' }], dishes, (dish) => dish.FoodTypeName)
  return { dishes, basket: useDishBasket({ value, state: 'done', reload: async () => {} }) }
}

const dish = (fd_sfp_Price: unknown, number: unknown, more = {}) => ({ fd_sfp_Price, number, ...more })

// 1606 + 1 + 1393 fen make 30.0. Two rows with the same Id count once: 2 × 1280 is 25.6, not 51.2.
// In the last case only the first dish counts: the others have no numeric price, need a
// specification or lie outside the listed categories.
test.each([
  ['0.0', []],
  ['25.6', [dish(1280, 2)]],
  ['57.0', [dish(2850, 2)]],
  ['48.3', [dish(1610, 3)]],
  ['30.0', [dish(1606, 1), dish(1, 1), dish(1393, 1)]],
  ['25.6', [dish(1280, 2, { Id: 1 }), dish(1280, 2, { Id: 1 })]],
  ['0.0', [dish(1280, 1.5), dish(1280, -1)]],
  ['12.8', [dish(1280, 1), dish('时价', 2), dish(800, 1, { IsProductSku: 1 }), dish(500, 1, { FoodTypeName: '无' })]],
])('the total is ￥%s for %j', (yuan, rows) => {
  expect(yuanText(basketOf(rows).basket.total())).toBe(yuan)
})

test('another specification replaces the one before, with its price', () => {
  const { dishes, basket } = basketOf([dish(250, 1), dish(700, 0, { Id: 1, IsProductSku: 1 })])
  const confirm = (Price: string, count: number) => {
    basket.specifications.set(dishes[1]!.Id, { Price })
    basket.setCount(dishes[1]!, count)
    return yuanText(basket.total())
  }
  // The plain dish adds 250 fen each time: 250 + 800, then 250 + 2 × 1200, then 250 alone.
  expect([confirm('800', 1), confirm('1200', 2), confirm('1200', 0)]).toEqual(['10.5', '26.5', '2.5'])
})

test('a row is not woken by the count of another', () => {
  const { dishes, basket } = basketOf([dish(100, 0), dish(100, 0)])
  let draws = 0
  const row = computed(() => [draws++, basket.countOf(dishes[0]!), basket.priceOf(dishes[0]!)])
  // A computed is lazy, so this first read is what records its dependencies.
  void row.value
  basket.setCount(dishes[1]!, 1)
  void row.value
  expect(draws).toBe(1)
})
