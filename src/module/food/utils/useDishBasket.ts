import { toNumber } from '@/common/utils/numbers'
import type { Load } from '@/common/widget/list/useLoad'
import type { Category } from '@/common/widget/menu/categories'
import { totalOf, useBasket } from '@/common/widget/menu/useBasket'
import { shallowReactive } from 'vue'
import { hasSpecifications, menuPriceOf, type FoodInfo } from '../model/FoodInfo'
import type { OrderedDish } from '../model/OrderedDish'
import type { FoodSperificationCount } from '../model/specifications'

export type DishBasket = ReturnType<typeof useDishBasket>

/** A count that the menu brings along holds only for a dish that could be ordered as it stands. */
const countAtStart = (dish: FoodInfo) =>
  dish.number && !hasSpecifications(dish) && menuPriceOf(dish) !== undefined ? dish.number : 0

/** A basket in which a dish holds one specification at a time, and then costs what that costs. */
export function useDishBasket(menu: Load<Category<FoodInfo>[]>) {
  const basket = useBasket(menu, countAtStart)
  const specifications = shallowReactive(new Map<FoodInfo['Id'], FoodSperificationCount>())

  const priceOf = (dish: FoodInfo) => toNumber(specifications.get(dish.Id)?.Price) ?? menuPriceOf(dish)
  const total = () => totalOf(basket.lines, priceOf)
  const ordered = () =>
    basket.lines.map(({ item: dish, count }): OrderedDish => {
      return { dish, specification: specifications.get(dish.Id), price: priceOf(dish), count }
    })

  return Object.assign(basket, { specifications, priceOf, total, ordered })
}
