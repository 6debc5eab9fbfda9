import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { askInTurn } from './askInTurn'

vi.mock('./platform', () => ({ isNative: true }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('a question waits for the one before, however that ends, but for a minute at most', async () => {
  const asked: string[] = []
  const ask = (name: string, answer: Promise<unknown>) =>
    askInTurn(() => {
      asked.push(name)
      return answer
    }).catch(String)
  const standing = new Promise(() => {})

  const refused = ask('refused', Promise.reject(new Error('no')))
  void ask('ignored', standing)
  void ask('ignored too', standing)
  const last = ask('last', Promise.resolve('yes'))
  expect(await refused).toBe('Error: no')
  for (const count of [2, 3, 4]) {
    expect(asked).toHaveLength(count)
    await vi.advanceTimersByTimeAsync(59_000)
    expect(asked).toHaveLength(count)
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(await last).toBe('yes')
})
