import { inject, onScopeDispose, shallowReactive, watchEffect, type InjectionKey } from 'vue'
import { ENTRY, topPage } from '../navigation/entries'
import { setStatusBarIcons } from '../phone/app'

/** Provided by a tab that lives on out of sight, where its title bar has no say. */
export const IS_SHOWN: InjectionKey<() => boolean> = Symbol()

const wishes = shallowReactive(new Set<() => boolean>())

watchEffect(() => setStatusBarIcons([...wishes].some((wish) => wish()) ? 'light' : 'dark'))

/** The status bar's icons are dark, unless the page in front has something dark under them. */
export function useLightStatusIcons(wanted: () => boolean) {
  const entry = inject(ENTRY)
  const isShown = inject(IS_SHOWN, () => true)
  const wish = () => entry === topPage.value && isShown() && wanted()
  wishes.add(wish)
  onScopeDispose(() => wishes.delete(wish))
}
