import type { OrderInfo } from '@/common/model/OrderInfo'
import { format, nowInChina, parseDate, today } from '@/common/utils/dates'
import { present } from '@/common/utils/text'

export type CheckInWindow = ReturnType<typeof checkInWindow>

/** Whether a hotel order's guests may check in by themselves: on a room's first day, up to the hotel's `openTime`. */
export function checkInWindow({ OrderDetailList = [], tradeInfo }: OrderInfo) {
  const now = nowInChina()
  const openTime = present(tradeInfo?.OpenTime) ?? ''
  // Without seconds the whole last minute counts.
  const [, hours, minutes, seconds = 59] = /^(\d+):(\d+)(?::(\d+))?$/.exec(openTime.trim()) ?? []
  const last = secondOfDay(Number(hours), Number(minutes), Number(seconds))
  return {
    openTime,
    isCheckInDay: OrderDetailList.some(({ UseDate }) => format(parseDate(UseDate) ?? new Date(0)) === format(today())),
    isBeforeOpenTime: secondOfDay(now.getHours(), now.getMinutes(), now.getSeconds()) <= last,
  }
}

const secondOfDay = (hours: number, minutes: number, seconds: number) => hours * 3600 + minutes * 60 + seconds
