import { onScopeDispose, ref } from 'vue'
import { NoReply } from '../../http/NoReply'
import { onConnectivityChange } from '../../phone/connectivity'
import { useNewest } from '../list/useLoad'

const RETRY_AFTER = 3000
const STALLED_AFTER = 4000

/**
 * Fetches whenever `refresh` says that there may be news, and after no reply until there is one. A fetch that stalls is
 * overtaken by another, but what it brings counts as well: on a slow line every one may be. `onNone` is called when
 * the newest has brought nothing.
 */
export function useNews(fetch: () => Promise<unknown>, onNone: () => void) {
  const run = useNewest()
  /** The last fetch got no reply, or several are taking long. */
  const isCutOff = ref(false)
  let isFetching = false
  let mayHaveNews = false
  let stalls = 0
  let next: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(next))
  onScopeDispose(onConnectivityChange(refresh))

  function refresh() {
    mayHaveNews = true
    if (!isFetching) void fetchNow()
  }

  function fetchNow() {
    clearTimeout(next)
    next = setTimeout(overtake, STALLED_AFTER)
    isFetching = true
    mayHaveNews = false
    let wasAnswered = true

    async function ask() {
      try {
        const come = await fetch()
        isCutOff.value = false
        stalls = 0
        return come
      } catch (error) {
        wasAnswered = !(error instanceof NoReply)
        throw error
      }
    }

    return run(ask, (come) => {
      clearTimeout(next)
      isFetching = false
      if (!come) onNone()
      if (!wasAnswered) isCutOff.value = true
      if (mayHaveNews) void fetchNow()
      // Nobody will tell of this news a second time.
      else if (!wasAnswered) next = setTimeout(refresh, RETRY_AFTER)
    })
  }

  function overtake() {
    if (++stalls > 1) isCutOff.value = true
    void fetchNow()
  }

  return { refresh, fetchNow, isCutOff }
}
