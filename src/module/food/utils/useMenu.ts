import { whileOpen } from '@/common/navigation/flow'
import { afterPaint } from '@/common/utils/async'
import { useLoad, type Load } from '@/common/widget/list/useLoad'
import type { Category } from '@/common/widget/menu/categories'
import type { FoodInfo } from '../model/FoodInfo'
import { sortInto, StoreSellFood, StoreSellFoodFilter } from './menuHttp'

/** Most menus have fewer dishes. A phone takes long to read thousands, and would show none meanwhile. */
const START = 100

/** Loads a menu. The start of a long one can be ordered from while the rest is on its way, and stays if that fails. */
export function useMenu(storeId: string) {
  let start: FoodInfo[] | undefined

  const menu: Load<Category<FoodInfo>[]> = useLoad(async () => {
    const asked = [start ?? StoreSellFood(storeId, START), StoreSellFoodFilter(storeId)] as const
    const [first, names] = await whileOpen(Promise.all(asked))
    if (!first || !names) return undefined
    start = first
    if (start.length !== START) return sortInto(names, start)

    menu.value = sortInto(names, start)
    await whileOpen(afterPaint())
    const whole = await StoreSellFood(storeId)
    return whole && sortInto(names, [...start, ...whole.slice(START)])
  })
  return menu
}
