/*
 * Lets the user pick a specification for a dish and writes the choice to the basket. The groups
 * and rows of the dish are fetched, rows that do not fit the groups are dropped, and the dialog
 * starts from what the basket holds.
 */
import { openDialog } from '@/common/navigation/stack'
import { toast } from '@/common/utils/toast'
import type { FoodInfo } from '../model/FoodInfo'
import { isWithin, type FoodSpecificationInfo, type FoodSperificationCount } from '../model/specifications'
import SeleteSperificationDialog from '../widget/SeleteSperificationDialog.vue'
import { SelectOverZero, SelectSellStyle } from './goHttp'
import type { DishBasket } from './useDishBasket'

/** Makes the action behind "选规格". What the service has said about a dish is asked for once, if it is of use. */
export function specificationChooser(storeId: string, basket: DishBasket) {
  const loaded = new Map<FoodInfo, { groups?: FoodSpecificationInfo[]; all?: FoodSperificationCount[] }>()

  return async (dish: FoodInfo) => {
    const known = loaded.get(dish)
    const [groups, all] = await Promise.all([
      known?.groups ?? SelectSellStyle(storeId, dish.Id),
      known?.all ?? SelectOverZero(storeId, dish.Id),
    ])
    // Also keeps one half when the other is undefined, so that the next tap asks only for what is
    // missing.
    loaded.set(dish, { groups, all })
    if (!groups || !all) return
    const rows = all.filter(isWithin(groups))
    if (!rows.length) {
      // Forgets both replies, so that the next tap asks the service again.
      loaded.delete(dish)
      return toast('暂无可选规格')
    }

    const row = basket.specifications.get(dish.Id)
    // Before a first choice the basket counts such a dish as 0, so the menu's own count is used.
    const before = { row, count: row ? basket.countOf(dish) : dish.number }
    const chosen = await openDialog(SeleteSperificationDialog, {
      name: dish.Name ?? dish.fd_sfp_Name,
      groups,
      rows,
      before,
    })
    if (!chosen) return
    // Stays after a count of 0, and is then offered as the earlier choice.
    basket.specifications.set(dish.Id, chosen.row)
    basket.setCount(dish, chosen.count)
  }
}
