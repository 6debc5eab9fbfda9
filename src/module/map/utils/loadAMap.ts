/*
 * Puts the vendor's script into the page and hands its global object to whoever asks. The promise
 * in `loading` is shared, so callers that come during or after a load add no second script.
 */
import { within } from '@/common/utils/async'
import type { AMap } from '../model/AMap'

export const TIME_LIMIT = 10_000

export const hasMapKey = Boolean(import.meta.env.VITE_MAP_KEY)

let loading: Promise<AMap> | undefined

/** Fetches the vendor's script once. A try that fails leaves nothing behind, so the next one starts afresh. */
export function loadAMap(): Promise<AMap> {
  if (loading) return loading
  const script = document.createElement('script')
  const query = new URLSearchParams({ v: '2.0', key: import.meta.env.VITE_MAP_KEY, callback: 'onAMapLoaded' })
  script.src = `${import.meta.env.VITE_MAP_URL}maps?${query}`
  window._AMapSecurityConfig = { securityJsCode: import.meta.env.VITE_MAP_SECURITY_CODE }

  const loaded = new Promise<AMap>((resolve, reject) => {
    // The callback can also run without `window.AMap`, which is then a failure.
    window.onAMapLoaded = () => (window.AMap ? resolve(window.AMap) : reject(new Error('the key was refused')))
    script.addEventListener('error', reject)
    document.head.append(script)
  })
  loading = within(TIME_LIMIT, loaded)
  // The handler only cleans up: `loading` itself is returned, so callers still see the rejection.
  loading.catch(() => {
    script.remove()
    loading = undefined
  })
  return loading
}
