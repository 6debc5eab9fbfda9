import { whileOpen } from '../../navigation/flow'
import { withLoading } from '../../navigation/loading'
import { useLoad, type Load } from '../list/useLoad'

const lastSeen = new Map<string, unknown>()

export interface Known<T> extends Load<T> {
  /** Only what has come since the screen opened. */
  fresh(): T | undefined
  /** For an order, which is not made from what was known. */
  latest(): Promise<T | undefined>
}

/** Like `useLoad`, but a listing that was open before stands at once, as it was, while it loads anew. */
export function useKnown<T>(listing: string, load: () => Promise<T | undefined>): Known<T> {
  const known = lastSeen.get(listing) as T | undefined
  let answer: Promise<T | undefined>
  const it: Load<T> = useLoad(() => (answer = ask()), { perishable: true })
  it.value = known

  async function ask() {
    const value = await load()
    lastSeen.set(listing, value)
    // It has been closed since.
    if (value === undefined) it.value = undefined
    return value
  }

  async function latest() {
    if (it.state === 'done') return it.value
    if (it.state === 'failed') void it.reload()
    return withLoading('', () => whileOpen(answer))
  }

  return Object.assign(it, { latest, fresh: () => (it.value === known ? undefined : it.value) })
}
