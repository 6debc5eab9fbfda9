import type { NameValue } from '../../model/NameValue'
import type { ProvinceCityCountyInfo } from '../../model/ProvinceCityCountyInfo'
import { openSheet } from '../../navigation/stack'
import { format, parseDate, today } from '../../utils/dates'
import { dateWheels, partsOf } from './dateWheels'

const WheelSheet = () => import('./WheelSheet.vue')

/** Answers a day as yyyy-MM-dd. It starts at `initial`, or today, or at the end of the range that is nearer. */
export async function seleteDatePicker(range: { initial?: string; minTime: Date; maxTime: Date }) {
  const { initial, minTime, maxTime } = range
  const start = Math.max(+minTime, Math.min(+(parseDate(initial) ?? today()), +maxTime))
  const chosen = await openSheet(WheelSheet, {
    title: '选择日期',
    wheels: dateWheels(minTime, maxTime),
    start: partsOf(new Date(start)),
  })
  return chosen && format(new Date(chosen[0]!, chosen[1]! - 1, chosen[2]))
}

/** Answers province, city and county. Where a level has no entries, its code and name are "". */
export async function showCityPicker(tree: ProvinceCityCountyInfo[], positions: number[] = []) {
  function levels([province = 0, city = 0]: number[]) {
    const cities = tree[province]?.children ?? []
    return [tree, cities, cities[city]?.children ?? []]
  }

  const start = [0, 0, 0]
  for (const level of start.keys()) if (levels(start)[level]![positions[level] ?? -1]) start[level] = positions[level]!

  const chosen = await openSheet(WheelSheet, {
    title: '选择省市',
    wheels: (at) => levels(at).map((areas) => ({ texts: areas.map((area) => area.sm_af_AreaName ?? '') })),
    start,
    resets: true,
  })
  if (!chosen) return undefined

  function picked(level: number) {
    const index = chosen![level]!
    const area = levels(chosen!)[level]![index]
    return { code: area?.sm_af_AreaID ?? '', name: area?.sm_af_AreaName ?? '', index }
  }
  return { province: picked(0), city: picked(1), county: picked(2) }
}

/** Years with their months as `children`. Answers the two positions. */
export async function showLinkageNameValue(items: NameValue[], pos1 = 0, pos2 = 0) {
  const chosen = await openSheet(WheelSheet, {
    title: '选择年月',
    wheels: ([year]) => [items, items[year!]?.children ?? []].map((list) => ({ texts: list.map(({ name }) => name) })),
    start: [pos1, pos2],
  })
  return chosen as [number, number] | undefined
}
