import { noteReason, within } from '@/common/utils/async'
import { onMounted, onScopeDispose, ref, shallowRef, watch, watchEffect, type Ref } from 'vue'
import type { AMap, Point, VendorMap } from '../model/AMap'
import { hasMapKey, loadAMap, TIME_LIMIT } from './loadAMap'

export type MapState = 'loading' | 'shown' | 'failed' | 'noKey'

/** The vendor's map around a place, in a container, for as long as the calling component lives. */
export function useMap(container: Readonly<Ref<HTMLElement | null>>, place: () => Point | undefined) {
  const state = ref<MapState>(hasMapKey ? 'loading' : 'noKey')
  const shown = shallowRef<{ vendor: AMap; map: VendorMap }>()
  let map: VendorMap | undefined

  async function load() {
    state.value = 'loading'
    try {
      const vendor = await loadAMap()
      if (!container.value) return
      const created = (map = new vendor.Map(container.value, { zoom: 14, center: place() }))
      // The script may come from the cache while the tiles are out of reach.
      await within(TIME_LIMIT, new Promise<void>((complete) => created.on('complete', complete)))
      shown.value = { vendor, map }
      state.value = 'shown'
    } catch (error) {
      noteReason(error)
      destroy()
      state.value = 'failed'
    }
  }

  function destroy() {
    map?.destroy()
    map = undefined
  }

  watch(place, (now, before) => {
    if (!map || !now || !before) return
    const view = map.getBounds()
    // Who has moved the map away from the place looks at something else.
    if (view.contains(before) && !view.contains(now)) map.setCenter(now, true)
  })

  /** Keeps overlays on the map, and builds them anew when what they show has changed. */
  function draw(build: (vendor: AMap) => object[]) {
    watchEffect((onCleanup) => {
      if (!shown.value) return
      const overlays = build(shown.value.vendor)
      map?.add(overlays)
      onCleanup(() => map?.remove(overlays))
    })
  }

  if (hasMapKey) onMounted(load)
  onScopeDispose(destroy)
  return { state, retry: load, draw }
}
