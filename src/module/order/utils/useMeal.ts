import { useLoad, type Load } from '@/common/widget/list/useLoad'
import { computed, reactive } from 'vue'
import type { OrderFoodInfo } from '../model/OrderFoodInfo'
import { GetOrderDetail } from './kitchenHttp'

/** The dishes of a running order. They outlast a reload without a reply, but not a refused one. */
export function useMeal(orderNumber: () => string | undefined): Load<OrderFoodInfo> {
  const answer = useLoad(async () => (await GetOrderDetail(orderNumber())) ?? 'refused', { perishable: true })
  return reactive({
    value: computed(() => (answer.value === 'refused' ? undefined : answer.value)),
    state: computed(() => (answer.value === 'refused' && answer.state === 'done' ? 'failed' : answer.state)),
    reload: answer.reload,
  })
}
