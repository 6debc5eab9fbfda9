import { lookUp } from '@/common/http/lookUp'
import { outcomeOf } from '@/common/http/outcome'
import { withLoading } from '@/common/navigation/loading'
import { toast } from '@/common/utils/toast'
import type { Basket, Line } from '@/common/widget/menu/useBasket'
import type { FoodInfo } from '@/module/food'
import { computed, reactive, ref } from 'vue'
import type { foodInfo, OrderFoodInfo } from '../model/OrderFoodInfo'
import * as kitchen from './kitchenHttp'
import { useMeal } from './useMeal'

/** A running order's dishes, and what changes them. Adding and sending answer whether they are known to have worked. */
export function useTable(orderNumber: string, basket: Basket<FoodInfo>) {
  const meal = useMeal(() => orderNumber)
  const waiting = computed(() => meal.value?.listUnToBackKitchen ?? [])
  const inKitchen = computed(() => meal.value?.listPrinted ?? [])
  const isChange = ref(false)
  /** Dishes that were sent without a reply, and what shows that an order has them. */
  let unanswered: { lines: Line<FoodInfo>[]; areIn: (order: OrderFoodInfo) => boolean } | undefined

  const change = (write: () => Promise<unknown>) =>
    withLoading('正在提交...', async () => {
      const outcome = await outcomeOf(write())
      isChange.value ||= outcome !== 'refused'
      await meal.reload()
      return outcome
    })

  async function add() {
    // Only a look at the order, before and after, can tell whether dishes without a reply would be billed twice.
    await withLoading('正在提交...', meal.reload)
    if (meal.state !== 'done' || !meal.value) return void toast('请求失败')
    if (unanswered?.areIn(meal.value)) return takeOff(unanswered.lines)

    const { lines } = basket
    const before = new Set(meal.value.listAll.map(({ Id }) => Id))
    const isNew = ({ Id, StoreFrontProductId }: foodInfo) =>
      !before.has(Id) && lines.some(({ item }) => item.Id === StoreFrontProductId)
    const areIn = ({ listAll }: OrderFoodInfo) => listAll.some(isNew)
    const fate = () => lookUp(() => kitchen.GetOrderDetail(orderNumber), areIn)
    const dishes = lines.map(({ item, count }) => ({ Id: item.Id, Number: count }))
    const outcome = await change(() => kitchen.AddOrderStoreFrontProduct(orderNumber, dishes, fate))
    if (outcome === 'done') basket.clear()
    unanswered = outcome === 'unknown' ? { lines, areIn } : undefined
    return outcome === 'done'
  }

  function takeOff(added: Line<FoodInfo>[]) {
    for (const { item, count } of added) basket.setCount(item, basket.countOf(item) - count)
    unanswered = undefined
    toast('菜品已添加，请在购物箱查看')
  }

  const remove = ({ OrganId, Id }: foodInfo) => change(() => kitchen.DeleteOrderStoreFrontProduct(OrganId, [Id]))

  const send = async () => (await change(() => kitchen.SubmitToBackKitchen(orderNumber))) === 'done'

  return reactive({ meal, waiting, inKitchen, isChange, add, remove, send })
}
