import { useLoad } from '@/common/widget/list/useLoad'
import { computed, reactive, ref, watch } from 'vue'
import { tablesOf } from '../model/FoodOrderType'
import { StoreFrontBookPage } from './goHttp'

export type Seating = ReturnType<typeof useSeating>

/** When, how many and where. The tables on offer are always those of the chosen date and meal time. */
export function useSeating(storeId?: string) {
  const offer = useLoad(() => StoreFrontBookPage(storeId))
  const dateIndex = ref(0)
  const levelId = ref<string>()
  const tableId = ref<string>()
  const diners = ref(1)

  const dates = computed(() => offer.value?.newDataTimeList ?? [])
  const dateLabels = computed(
    () => offer.value?.choseDateList?.slice(0, dates.value.length) ?? dates.value.map(({ u }) => u),
  )
  const date = computed(() => dates.value[dateIndex.value])
  const levels = computed(() => date.value?.dataArray ?? [])
  const level = computed(() => levels.value.find(({ Id }) => Id === levelId.value) ?? levels.value[0])
  const table = computed(() => tablesOf(level.value).find(({ Id }) => Id !== undefined && Id === tableId.value))

  // A time or table that the user has seen go must not come back by itself with a later date.
  watch(level, () => {
    levelId.value = level.value?.Id
    tableId.value = table.value?.Id
  })

  return reactive({ offer, dateIndex, levelId, tableId, diners, dates, dateLabels, date, levels, level, table })
}
