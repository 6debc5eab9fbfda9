import { addDays, format, parseDate, today } from '@/common/utils/dates'
import { seleteDatePicker } from '@/common/widget/picker/pickers'

const lastDay = () => addDays(today(), 30)

export const isOnSale = (day: Date) => day >= today() && day <= lastDay()

/** Answers the day that was chosen before when the picker is left. */
export const seleteDate = async (initial: Date) =>
  parseDate(await seleteDatePicker({ initial: format(initial), minTime: today(), maxTime: lastDay() })) ?? initial
