import { isOver, isPast, parseDate } from '@/common/utils/dates'
import { present } from '@/common/utils/text'
import { useLoad } from '@/common/widget/list/useLoad'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { FoodOrderType, tablesOf, type BookableDate, type TimeLevel } from '../model/FoodOrderType'
import { StoreFrontBookPage } from './goHttp'

export type Seating = ReturnType<typeof useSeating>

/** When, how many and where. The tables on offer are always those of the chosen date and meal time. */
export function useSeating(storeId: string | undefined, isOnSite: boolean) {
  // An order of one's own takes a table, and a refused one tells that another guest was quicker.
  const offer = useLoad(() => StoreFrontBookPage(storeId), {
    refused: FoodOrderType.fromJson({}),
    perishable: true,
    follows: 'orders',
  })
  const date = shallowRef<BookableDate>()
  const level = shallowRef<TimeLevel>()
  const tableId = ref<string>()
  /** A table was chosen and has gone. It must not come back by itself, nor may the order go without one unnoticed. */
  const lacksTable = ref(false)
  /** The user's own order has taken the chosen table, or may have: its going is no news then. */
  const isOrdered = ref(false)
  const diners = ref(1)
  /** What is chosen, also while it is not offered. */
  let day: string | undefined
  let levelId: string | undefined

  /** With the texts of the list of all dates, which match by their place. Some may have passed since they were read. */
  const offered = computed(() =>
    (offer.value?.newDataTimeList ?? [])
      .map((date, place) => ({ date, label: present(offer.value?.choseDateList?.[place]) ?? date.u }))
      .filter(({ date }) => !isPast(date.u)),
  )
  const dates = computed(() => offered.value.map(({ date }) => date))
  const dateLabels = computed(() => offered.value.map(({ label }) => label))
  const levels = computed(() => date.value?.dataArray ?? [])
  const tables = computed(() => tablesOf(level.value))
  const table = computed(() => tables.value.find(({ Id }) => Id !== undefined && Id === tableId.value))
  /** On site the meal is now, whatever its hours. */
  const openLevels = computed(() =>
    levels.value.filter((level) => isOnSite || !isOver(parseDate(date.value?.u), level.StartTime, level.EndTime)),
  )
  const sameLevel = () => openLevels.value.find(({ Id }) => Id === levelId)

  function chooseTable(id?: string) {
    tableId.value = id
    lacksTable.value = isOrdered.value = false
  }

  function chooseLevel(next?: TimeLevel) {
    level.value = next
    if (next) levelId = next.Id
    if (!tableId.value || table.value) return
    tableId.value = undefined
    lacksTable.value = true
  }

  function chooseDate(next?: BookableDate) {
    date.value = next
    if (next) day = next.u
    chooseLevel(sameLevel() ?? openLevels.value[0])
  }

  watch(dates, () => {
    if (isOnSite || !day || isPast(day)) return chooseDate(dates.value[0])
    // What is no longer offered is for the user to choose anew: the next date or time would be another order.
    date.value = dates.value.find(({ u }) => u === day)
    chooseLevel(sameLevel())
  })
  watch(openLevels, () => chooseLevel(sameLevel()))
  // At another time that the user picks, the table may not be free, and that is news. Noted at once, before the table is
  // dropped.
  watch(
    [() => date.value?.u, () => level.value?.Id],
    () => {
      const isPicked = !isOnSite && date.value && level.value
      if (isPicked && tableId.value) isOrdered.value = false
    },
    { flush: 'sync' },
  )

  const when = { dates, dateLabels, date, levels, openLevels, level }
  const where = { tables, table, lacksTable, isOrdered }
  return reactive({ offer, ...when, diners, ...where, chooseDate, chooseLevel, chooseTable })
}
