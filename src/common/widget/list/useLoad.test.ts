/*
 * Checks when loads run again and what stands meanwhile. The tests move a faked clock, then fire
 * the browser events of a user coming back, and count the calls or compare the rows. Each load
 * lives in an effect scope of its own, in place of a component.
 */
import { flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { today } from '../../utils/dates'
import { useLoad } from './useLoad'
import { usePagedList } from './usePagedList'

const MINUTE = 60_000
const wake = () => document.dispatchEvent(new Event('visibilitychange'))
const findNetwork = () => window.dispatchEvent(new Event('online'))

// Only the date is faked: real timers keep `flushPromises` working.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

test.each([
  ['an old price is loaded anew when the app wakes', 'price', 2 * MINUTE, wake, 2],
  ['a price of a moment ago is not', 'price', MINUTE / 2, wake, 1],
  ['a price is loaded anew when a new day begins', 'price', 24 * 60 * MINUTE, today, 2],
  ['a price that found no network is, once there is one', undefined, 0, findNetwork, 2],
])('%s', async (_, answer, age, comeBack, times) => {
  const load = vi.fn(async () => answer)
  const screen = effectScope()
  screen.run(() => useLoad(load, { perishable: true }))
  await flushPromises()
  vi.setSystemTime(Date.now() + age)
  comeBack()
  await flushPromises()
  expect(load).toHaveBeenCalledTimes(times)

  // Stopping the scope must end the renewal too, even though the load is old again by then.
  screen.stop()
  vi.setSystemTime(Date.now() + 2 * MINUTE)
  comeBack()
  expect(load).toHaveBeenCalledTimes(times)
})

test('a tap waits for what is on its way, and asks again for what has failed, was refused or is empty', async () => {
  const answers = [undefined, undefined, [], ['bank'], ['other']]
  const load = vi.fn(async () => answers.shift())
  const cards = effectScope().run(() => useLoad(load, { refused: [] }))!
  for (const [answer, times] of [
    [undefined, 1],
    [undefined, 2],
    [[], 3],
    [['bank'], 4],
    [['bank'], 4],
  ]) {
    expect([await cards.latest(), load.mock.calls.length]).toEqual([answer, times])
    // `latest` can resolve before the state is applied; without this the next round would still
    // find the load on its way and ask for nothing.
    await flushPromises()
  }
})

test('an old list keeps its length, and stays as it is without a reply', async () => {
  let stock = 'abcdef'
  // Page 2 of 'abcdef' is slice(2, 4), so 'cd'. Once 'b' is gone, pages 1 and 2 give 'ac' and
  // 'de'. An empty stock refuses every page.
  const fetchPage = async (page: number) => (stock ? stock.slice(2 * page - 2, 2 * page).split('') : undefined)
  const list = effectScope().run(() => usePagedList(fetchPage, { key: (row) => row, size: 2, perishable: true }))!
  await flushPromises()
  await list.loadMore()

  for (const [now, shown] of [
    ['acdef', 'acde'],
    ['', 'acde'],
  ]) {
    stock = now!
    vi.setSystemTime(Date.now() + 2 * MINUTE)
    wake()
    await flushPromises()
    expect(list.rows.join('')).toBe(shown)
  }
})
