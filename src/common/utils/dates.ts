import { shallowRef } from 'vue'

// A day is midnight by the phone's own clock, and a time is what a clock on the wall shows, so the parts of a date are
// those that the services write and read, whatever the phone's zone. Only `today`, `nowInChina` and `momentOf` know
// the zone.

/** A detour through UTC would give the day before. */
export function format(date: Date, pattern = 'yyyy-MM-dd'): string {
  const parts: Record<string, number> = {
    yyyy: date.getFullYear(),
    MM: date.getMonth() + 1,
    dd: date.getDate(),
    HH: date.getHours(),
    mm: date.getMinutes(),
    ss: date.getSeconds(),
  }
  return pattern.replace(/yyyy|MM|dd|HH|mm|ss/g, (name) => String(parts[name]).padStart(name.length, '0'))
}

/** Reads 2024-05-01, 2024/5/1 0:00:00 and 2024-05-01T12:30 as local time; engines differ on these. */
export function parseDate(text = ''): Date | undefined {
  const found = /^(\d{4})[-/](\d\d?)[-/](\d\d?)(?:[ T](\d\d?):(\d\d)(?::(\d\d))?)?/.exec(text)
  if (!found) return undefined
  const part = (index: number) => Number(found[index] ?? 0)
  const date = midnight(part(1), part(2) - 1, part(3))
  date.setHours(part(4), part(5), part(6))
  return date
}

/** `new Date` would take the year 1, the services' "never", for 1901. */
function midnight(year: number, month: number, day: number) {
  const date = new Date(2000, 0)
  date.setFullYear(year, month, day)
  return date
}

/** Midnight of the calendar day that lies so many days on. */
export const addDays = (date: Date, days: number) =>
  midnight(date.getFullYear(), date.getMonth(), date.getDate() + days)

/** A length of time: 01:15, or 1:02:05. */
export function getTime(seconds: number): string {
  const hours = Math.floor(seconds / 3600)
  return (hours ? `${hours}:` : '') + new Date(seconds * 1000).toISOString().slice(14, 19)
}

export const AN_HOUR = 3_600_000

const AHEAD_OF_UTC = 8 * AN_HOUR

const readClock = () => parseDate(new Date(Date.now() + AHEAD_OF_UTC).toISOString())!

const minute = shallowRef(0)

/** What the clocks show where the services and the merchants are. What is drawn or computed from it follows each minute. */
export function nowInChina() {
  const now = readClock()
  const current = Math.floor(+now / 60_000)
  if (current !== minute.value) minute.value = current
  return now
}

const day = shallowRef(addDays(readClock(), 0))

/** Whatever is drawn or computed from it, or watches it, follows it past midnight. */
export function today() {
  const now = addDays(readClock(), 0)
  if (+now !== +day.value) day.value = now
  return day.value
}

// A timer set for midnight would stand still while the phone sleeps.
setInterval(() => [today(), nowInChina()], 1000)

/** When a time that the services write was, in epoch milliseconds, to be compared with `Date.now()`. */
export function momentOf(text?: string) {
  const time = parseDate(text)
  return time && Date.parse(`${format(time, 'yyyy-MM-ddTHH:mm:ss')}+08:00`)
}

/** Whether the services' text names a day before today. */
export const isPast = (text?: string) => Number(parseDate(text)) < +today()

/** A time of day as the services write it, 08:00 or 08:00:00; any other is no number. */
const timeOn = (day?: Date, time = '') =>
  day && /^\d\d?:\d\d(:\d\d)?$/.test(time) ? Number(parseDate(`${format(day)} ${time}`)) : NaN

/** Whether that time of that day has come. One that cannot be read has not. */
export const hasCome = (day?: Date, time?: string) => timeOn(day, time) <= +nowInChina()

/** Whether these hours of a day are over. Those that last past midnight are not. */
export const isOver = (day?: Date, from?: string, to?: string) =>
  timeOn(day, from) < timeOn(day, to) && hasCome(day, to)

/** "05-01 12:30" of a full date and time. */
export const getSubstring = (text = '') => text.slice(5, 16)
