import { inject, onScopeDispose, shallowReactive, watchEffect } from 'vue'
import { setStatusBarIcons } from '../phone/app'
import { ENTRY, topPage } from '../navigation/entries'

const wishes = shallowReactive(new Set<() => boolean>())

watchEffect(() => setStatusBarIcons([...wishes].some((wish) => wish()) ? 'light' : 'dark'))

/** The status bar's icons are dark, unless the page in front has something dark under them. */
export function useLightStatusIcons(wanted: () => boolean) {
  const entry = inject(ENTRY)
  const wish = () => entry === topPage.value && wanted()
  wishes.add(wish)
  onScopeDispose(() => wishes.delete(wish))
}
