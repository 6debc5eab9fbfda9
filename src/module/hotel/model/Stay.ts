import { addDays, today } from '@/common/utils/dates'

/** Both are local midnights. */
export interface Stay {
  checkIn: Date
  checkOut: Date
  /** Why it is not the one that the guest chose. */
  notice?: string
}

export const tonight = (): Stay => ({ checkIn: today(), checkOut: addDays(today(), 1) })

/** At midnight a guest may still mean the night that has begun, so they are told. */
export const movedToToday = (stay: Stay): Stay => ({
  checkIn: today(),
  checkOut: addDays(today(), nightsOf(stay)),
  notice: '日期已过，已改为今日入住',
})

/** Rounded, because the night in which the clocks change has 23 or 25 hours. */
export const nightsOf = ({ checkIn, checkOut }: Stay) => Math.round((+checkOut - +checkIn) / 86_400_000)
