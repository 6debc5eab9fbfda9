import { watch } from 'vue'
import { withLoading } from '../../navigation/loading'
import { useLoad } from '../list/useLoad'

const lastSeen = new Map<string, unknown>()

/** Like `useLoad`, but a listing that was open before stands at once, as it was, while it loads anew. */
export function useKnown<T>(listing: string, load: () => Promise<T | undefined>) {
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

  /** For an order, which is not made from what was known. */
  async function latest() {
    if (it.state === 'loading') await withLoading('', it.reload)
    return it.value
  }

  return Object.assign(it, { latest })
}
