import { addDays, format } from '@/common/utils/dates'

/** The label of a time in epoch seconds, by calendar days; what is no such time stands as it is. */
export function getShowTime(sendTime = '', now = new Date()): string {
  const time = new Date(Number(sendTime) * 1000)
  if (!/^\d+$/.test(sendTime) || Number.isNaN(time.getTime())) return sendTime
  if (time.getFullYear() < now.getFullYear()) return format(time, 'yyyy年MM月dd日')
  if (time >= addDays(now, 0)) return format(time, 'HH:mm')
  if (time >= addDays(now, -1)) return '昨天'
  return time >= addDays(now, -3) ? `周${'日一二三四五六'[time.getDay()]}` : format(time, 'MM月dd日')
}
