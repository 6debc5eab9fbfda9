import { afterEach, expect, test, vi } from 'vitest'
import { computed } from 'vue'
import { addDays, format, getTime, isOver, parseDate } from './dates'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

test.each([
  ['2021/5/1 0:00:00', '2021-05-01 00:00'],
  ['2024-05-01T12:30:00', '2024-05-01 12:30'],
  ['2024-05-01', '2024-05-01 00:00'],
  ['0001-01-01 00:00:00', '0001-01-01 00:00'],
])('%s is read and written in local time', (text, written) => {
  expect(format(parseDate(text)!, 'yyyy-MM-dd HH:mm')).toBe(written)
})

test('days run on into the next year', () => {
  expect(format(addDays(new Date(2024, 11, 31, 23), 1))).toBe('2025-01-01')
})

test('a length of time names its hours only when it has any', () => {
  expect([59, 75, 3600, 3725].map(getTime)).toEqual(['00:59', '01:15', '1:00:00', '1:02:05'])
})

test.each(['Asia/Shanghai', 'America/Los_Angeles', 'Pacific/Kiritimati'])(
  'on a phone set to %s the day turns at midnight in China, and after a sleep',
  async (zone) => {
    vi.stubEnv('TZ', zone)
    vi.useFakeTimers({ now: Date.parse('2024-04-30T15:59:59Z') })
    vi.resetModules()
    const { nowInChina, today } = await import('./dates')
    const shown = computed(() => format(today()))
    expect([shown.value, format(nowInChina(), 'yyyy-MM-dd HH:mm:ss')]).toEqual(['2024-04-30', '2024-04-30 23:59:59'])

    vi.advanceTimersByTime(1000)
    expect(shown.value).toBe('2024-05-01')
    vi.setSystemTime(Date.parse('2024-05-03T01:00:00Z'))
    vi.advanceTimersByTime(1000)
    expect(shown.value).toBe('2024-05-03')
  },
)

test('hours are over as soon as their end has come in China, unless they last past midnight or cannot be read', () => {
  vi.useFakeTimers({ now: Date.parse('2024-05-01T15:59:59+08:00') })
  const hours = [
    ['08:00', '12:00'],
    ['12:00:00', '16:00:00'],
    ['18:00', '24:00'],
    ['18:00', '02:00'],
    ['上午', '下午2:00'],
    [undefined, '10:00'],
  ] as const
  const overOn = (day: string) => computed(() => hours.map(([from, to]) => isOver(parseDate(day), from, to)))
  const [onThisDay, onTheNext] = [overOn('2024/5/1 0:00:00'), overOn('2024-05-02')]
  expect(onThisDay.value).toEqual([true, false, false, false, false, false])
  vi.advanceTimersByTime(1000)
  expect(onThisDay.value).toEqual([true, true, false, false, false, false])
  expect(onTheNext.value).not.toContain(true)
})
