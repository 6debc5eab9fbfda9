import { format, parseDate } from '../utils/dates'
import { isObject, type Json } from '../utils/json'
import { text } from './record'

/** What was read from one side of an ID card; everything else is "". */
export type IdCardInfo = ReturnType<typeof readIdCard>
export type PassportInfo = ReturnType<typeof readPassport>

export const readIdCard = (found: Json) => ({
  name: words(found.姓名),
  number: words(found.公民身份号码),
  /** "男" or "女". */
  sex: words(found.性别),
  birthDate: hyphenated(words(found.出生)),
  nation: words(found.民族),
  address: words(found.住址),
  authority: words(found.签发机关),
  issueDate: hyphenated(words(found.签发日期)),
  /** A date, or a text such as "长期". */
  expiryDate: hyphenated(words(found.失效日期)),
})

export const readPassport = (found: Json) => ({
  number: words(found.护照号码),
  name: words(found.姓名),
  /** Surname, comma, given names. */
  latinName: words(found.姓名拼音),
  birthDate: dayOrNothing(hyphenated(words(found.生日))),
  /** Contains "男" for a man. */
  sex: words(found.性别),
})

const words = (field: unknown) => (isObject(field) && text.read(field.words)) || ''

const hyphenated = (date: string) => date.replace(/^(.{4})(..)(..)$/, '$1-$2-$3')

function dayOrNothing(day: string) {
  const date = parseDate(day)
  return date && format(date) === day ? day : ''
}
