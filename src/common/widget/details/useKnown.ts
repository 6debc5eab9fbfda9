import { watch } from 'vue'
import { useLoad, type Load } from '../list/useLoad'

const lastSeen = new Map<string, unknown>()

/** Like `useLoad`, but a listing that was open before stands at once, as it was, while it loads anew. */
export function useKnown<T>(listing: string, load: () => Promise<T | undefined>): Load<T> {
  const it = useLoad(async () => {
    const value = await load()
    lastSeen.set(listing, value)
    return value
  })
  const known = lastSeen.get(listing) as T | undefined
  it.value = known
  // It may have been closed since.
  watch(
    () => it.state,
    (state) => state === 'failed' && it.value === known && (it.value = undefined),
  )
  return it
}
