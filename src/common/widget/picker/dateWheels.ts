/*
 * Builds the wheels of a date picker, whose months and days depend on the year and month already
 * picked.
 */
import type { Wheel, Wheels } from './wheels'

export const partsOf = (date: Date): [year: number, month: number, day: number] => [
  date.getFullYear(),
  date.getMonth() + 1,
  date.getDate(),
]

const span = (first: number, last: number, unit: string): Wheel => ({
  first,
  texts: Array.from({ length: last - first + 1 }, (_, index) => `${first + index}${unit}`),
})

/** Years, months and days, holding only the dates from `min` to `max`. */
export function dateWheels(min: Date, max: Date): Wheels {
  const [minYear, minMonth, minDay] = partsOf(min)
  const [maxYear, maxMonth, maxDay] = partsOf(max)
  // Months count from 1 here but from 0 in `Date`, so day 0 is the last of the picked month:
  // (2024, 2, 0) is 29 February.
  return ([year, month]) => [
    span(minYear, maxYear, '年'),
    span(year === minYear ? minMonth : 1, year === maxYear ? maxMonth : 12, '月'),
    span(
      year === minYear && month === minMonth ? minDay : 1,
      year === maxYear && month === maxMonth ? maxDay : new Date(year!, month!, 0).getDate(),
      '日',
    ),
  ]
}
