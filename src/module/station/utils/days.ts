import { addDays, format, today } from '@/common/utils/dates'
import { seleteDatePicker } from '@/common/widget/picker/pickers'

const lastDay = () => addDays(today(), 30)

export const isOnSale = (day: string) => day >= format(today()) && day <= format(lastDay())

/** Answers the day that was chosen before when the picker is left. */
export const seleteDate = async (initial: string) =>
  (await seleteDatePicker({ initial, minTime: today(), maxTime: lastDay() })) ?? initial
