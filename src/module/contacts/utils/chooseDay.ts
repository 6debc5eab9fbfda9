/*
 * Opens the date picker for a birth date, from 1 January a hundred years back until today, or for
 * an expiry date.
 */
import { today } from '@/common/utils/dates'
import { seleteDatePicker } from '@/common/widget/picker/pickers'

const newYear = (yearsOn: number) => new Date(today().getFullYear() + yearsOn, 0, 1)

export const chooseBirthDate = (initial: string) =>
  seleteDatePicker({ initial, minTime: newYear(-100), maxTime: today() })

export const chooseExpiry = (initial: string) =>
  seleteDatePicker({ initial, minTime: newYear(-100), maxTime: newYear(100) })
