import { lookUp } from '@/common/http/lookUp'
import { outcomeOf } from '@/common/http/outcome'
import { withLoading } from '@/common/navigation/loading'
import { toast } from '@/common/utils/toast'
import type { Basket } from '@/common/widget/menu/useBasket'
import type { FoodInfo } from '@/module/food'
import { computed, reactive } from 'vue'
import type { foodInfo, OrderFoodInfo } from '../model/OrderFoodInfo'
import * as kitchen from './kitchenHttp'
import { useMeal } from './useMeal'

/** A running order's dishes, and what changes them. Adding and sending answer whether they are known to have worked. */
export function useTable(orderNumber: string, basket: Basket<FoodInfo>) {
  const meal = useMeal(() => orderNumber)
  const waiting = computed(() => meal.value?.listUnToBackKitchen ?? [])
  const inKitchen = computed(() => meal.value?.listPrinted ?? [])
  /** What the order held before the first try to add what is chosen: without a reply it may come yet. */
  let before: Set<string | undefined> | undefined

  const change = (write: () => Promise<unknown>) =>
    withLoading('正在提交...', async () => {
      const outcome = await outcomeOf(write())
      await meal.reload()
      return outcome
    })

  async function add() {
    // Only a look at the order, before and after, can tell whether dishes without a reply would be billed twice.
    await withLoading('正在提交...', meal.reload)
    if (meal.state !== 'done' || !meal.value) return void toast('请求失败')

    const { lines } = basket
    const held = (before ??= new Set(meal.value.listAll.map(({ Id }) => Id)))
    const addedTo = ({ listAll }: OrderFoodInfo) =>
      listAll.filter(
        ({ Id, StoreFrontProductId }) => !held.has(Id) && lines.some(({ item }) => item.Id === StoreFrontProductId),
      )
    const late = addedTo(meal.value)
    if (late.length) return takeOff(late)

    const fate = () =>
      lookUp(
        () => kitchen.GetOrderDetail(orderNumber),
        (order) => addedTo(order).length > 0,
      )
    const dishes = lines.map(({ item, count }) => ({ Id: item.Id, Number: count }))
    const outcome = await change(() => kitchen.AddOrderStoreFrontProduct(orderNumber, dishes, fate))
    if (outcome !== 'done') return
    basket.clear()
    before = undefined
    return true
  }

  function takeOff(added: foodInfo[]) {
    for (const { StoreFrontProductId } of added) {
      const line = basket.lines.find(({ item }) => item.Id === StoreFrontProductId)
      if (line) basket.setCount(line.item, line.count - 1)
    }
    before = undefined
    toast('菜品已添加，请在购物箱查看')
  }

  const remove = ({ OrganId, Id }: foodInfo) => change(() => kitchen.DeleteOrderStoreFrontProduct(OrganId, [Id]))

  const send = async () => (await change(() => kitchen.SubmitToBackKitchen(orderNumber))) === 'done'

  return reactive({ meal, waiting, inKitchen, add, remove, send })
}
