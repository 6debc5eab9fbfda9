import { useLoad } from '../list/useLoad'

const lastSeen = new Map<string, unknown>()

export type Known<T> = ReturnType<typeof useKnown<T>>

/**
 * Like `useLoad`, but a listing that was open before stands at once, as it was, while it loads anew. An order is made
 * from the `latest`, not from what was known.
 */
export function useKnown<T>(listing: string, load: () => Promise<T | undefined>) {
  const known = lastSeen.get(listing) as T | undefined
  const it = useLoad(ask, { perishable: true })
  it.value = known

  async function ask() {
    const value = await load()
    lastSeen.set(listing, value)
    // It has been closed since.
    if (value === undefined) it.value = undefined
    return value
  }

  /** Only what has come since the screen opened. */
  const fresh = () => (it.value === known ? undefined : it.value)

  return Object.assign(it, { fresh })
}
