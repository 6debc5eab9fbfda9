/** The first day of the month that lies so many months after the current one. */
export function firstOfMonth(offset: number) {
  const now = new Date()
  return new Date(now.getFullYear(), now.getMonth() + offset)
}

export function daysOfMonth(first: Date) {
  const [year, month] = [first.getFullYear(), first.getMonth()]
  return Array.from({ length: new Date(year, month + 1, 0).getDate() }, (_, index) => new Date(year, month, index + 1))
}
