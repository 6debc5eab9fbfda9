import { useLoad, type Load } from '@/common/widget/list/useLoad'
import type { OrderFoodInfo } from '../model/OrderFoodInfo'
import { GetOrderDetail } from './kitchenHttp'

/** The dishes of a running order. They outlast a reload without a reply, but not a refused one. */
export function useMeal(orderNumber: () => string | undefined) {
  const meal: Load<OrderFoodInfo> = useLoad(async () => {
    const found = await GetOrderDetail(orderNumber())
    if (!found) meal.value = undefined
    return found
  })
  return meal
}
