import { outcomeOf } from '@/common/http/write'
import { withLoading } from '@/common/navigation/loading'
import { toast } from '@/common/utils/toast'
import { useLoad } from '@/common/widget/list/useLoad'
import type { Basket, Line } from '@/common/widget/menu/useBasket'
import type { FoodInfo } from '@/module/food'
import { computed, reactive, ref } from 'vue'
import type { foodInfo } from '../model/OrderFoodInfo'
import * as kitchen from './kitchenHttp'

/** A running order's dishes, and what changes them. Adding and sending answer whether they are known to have worked. */
export function useTable(orderNumber: string, basket: Basket<FoodInfo>) {
  const meal = useLoad(() => kitchen.GetOrderDetail(orderNumber))
  const waiting = computed(() => meal.value?.listUnToBackKitchen ?? [])
  const inKitchen = computed(() => meal.value?.listPrinted ?? [])
  const isChange = ref(false)
  /** Dishes that were sent without a reply, and the portions that the order had before. */
  let unanswered: { lines: Line<FoodInfo>[]; before: foodInfo[] } | undefined

  const portions = () => [...waiting.value, ...inKitchen.value, ...(meal.value?.listDishOut ?? [])]

  const change = (write: () => Promise<unknown>) =>
    withLoading('正在提交...', async () => {
      const outcome = await outcomeOf(write())
      isChange.value ||= outcome !== 'refused'
      await meal.reload()
      return outcome
    })

  async function add() {
    const isKnown = meal.state === 'done' && meal.value && !unanswered
    if (!isKnown && !(await mayAdd())) return false
    const asked = { lines: basket.lines, before: portions() }
    const dishes = asked.lines.map(({ item, count }) => ({ Id: item.Id, Number: count }))
    const outcome = await change(() => kitchen.AddOrderStoreFrontProduct(orderNumber, dishes))
    if (outcome === 'done') basket.clear()
    unanswered = outcome === 'unknown' ? asked : undefined
    return outcome === 'done' || takeOffIfAdded()
  }

  /** Only a look at the order, before and after, can tell whether dishes without a reply would be billed twice. */
  async function mayAdd() {
    await withLoading('正在提交...', meal.reload)
    if (meal.state === 'done' && meal.value) return !takeOffIfAdded()
    toast('请求失败')
    return false
  }

  function takeOffIfAdded() {
    if (!unanswered) return false
    const { lines, before } = unanswered
    const added = portions().filter(({ Id }) => !before.some((portion) => portion.Id === Id))
    if (!lines.some(({ item }) => added.some(({ Name }) => Name === item.fd_sfp_Name))) return false
    for (const { item, count } of lines) basket.setCount(item, basket.countOf(item) - count)
    unanswered = undefined
    toast('菜品已添加，请在购物箱查看')
    return true
  }

  const remove = ({ OrganId, Id }: foodInfo) => change(() => kitchen.DeleteOrderStoreFrontProduct(OrganId, [Id]))

  const send = async () => (await change(() => kitchen.SubmitToBackKitchen(orderNumber))) === 'done'

  return reactive({ meal, waiting, inKitchen, isChange, add, remove, send })
}
