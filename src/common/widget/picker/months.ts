import { today } from '../../utils/dates'

/** The first day of the month that lies so many months after the current one. */
export const firstOfMonth = (offset: number) => new Date(today().getFullYear(), today().getMonth() + offset)

export function daysOfMonth(first: Date) {
  const [year, month] = [first.getFullYear(), first.getMonth()]
  return Array.from({ length: new Date(year, month + 1, 0).getDate() }, (_, index) => new Date(year, month, index + 1))
}
