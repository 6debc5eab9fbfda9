import { addDays, today } from '@/common/utils/dates'

/** Both are local midnights. */
export interface Stay {
  checkIn: Date
  checkOut: Date
}

export const tonight = (): Stay => ({ checkIn: today(), checkOut: addDays(today(), 1) })

/** Rounded, because the night in which the clocks change has 23 or 25 hours. */
export const nightsOf = ({ checkIn, checkOut }: Stay) => Math.round((+checkOut - +checkIn) / 86_400_000)
