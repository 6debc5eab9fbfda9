import type { OrderDetailList } from '@/common/model/OrderInfo'
import { addDays, format, parseDate } from '@/common/utils/dates'

/** The day of leaving when the guest stays so many days longer than booked; none when that is no date. */
export function leaveDateAfter({ UseDateTo }: OrderDetailList, days: number) {
  const booked = parseDate(UseDateTo)
  const day = booked && format(addDays(booked, days))
  return parseDate(day) && day
}
