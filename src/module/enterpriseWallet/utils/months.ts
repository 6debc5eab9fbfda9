import { format, today } from '@/common/utils/dates'
import { showLinkageNameValue } from '@/common/widget/picker/pickers'

const YEARS_BACK = 6

/** A month's first and last day, as the wallet service reads them. */
export const daysOf = (month: Date) => ({
  BeginTime: `${format(month, 'yyyy-MM')}-1`,
  EndTime: format(new Date(month.getFullYear(), month.getMonth() + 1, 0)),
})

/** Offers the months of the past years, up to the current one. */
export async function chooseMonth(current: Date) {
  const firstYear = today().getFullYear() - YEARS_BACK
  const years = Array.from({ length: YEARS_BACK + 1 }, (_, year) => ({
    name: `${firstYear + year}年`,
    children: Array.from({ length: year < YEARS_BACK ? 12 : today().getMonth() + 1 }, (_, month) => ({
      name: `${String(month + 1).padStart(2, '0')}月`,
    })),
  }))
  const chosen = await showLinkageNameValue(years, current.getFullYear() - firstYear, current.getMonth())
  return chosen && new Date(firstYear + chosen[0], chosen[1])
}
