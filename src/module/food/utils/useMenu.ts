import { useLoad, type Load } from '@/common/widget/list/useLoad'
import type { Category } from '@/common/widget/menu/categories'
import { watch } from 'vue'
import type { FoodInfo } from '../model/FoodInfo'
import { getMenu } from './menuHttp'

/** Loads a menu. The start of a long one is shown while the rest is read, and never passes for the whole. */
export function useMenu(storeId: string) {
  const menu: Load<Category<FoodInfo>[]> = useLoad(() => getMenu(storeId, (start) => (menu.value = start)))
  watch(
    () => menu.state,
    (state) => state === 'failed' && (menu.value = undefined),
  )
  return menu
}
