import { computed, inject, onScopeDispose } from 'vue'
import { ENTRY, stack } from './entries'
import { poll } from './poll'
import { leave } from './stack'

/** For parts of a screen, such as its title bar. The screen itself closes with `emit('close', result)`. */
export function useScreen() {
  const entry = inject(ENTRY)!
  return { leave: () => leave(entry), isOnTop: computed(() => stack.at(-1) === entry) }
}

/**
 * Replaces what the back key, the back arrow and a tap beside a sheet or dialog do:
 * to ask first, to answer with a result however the screen is left, or to stay.
 */
export function onBack(action: () => unknown) {
  const entry = inject(ENTRY)!
  // A panel inside the screen takes the key while it is open, and gives it back.
  const before = entry.onBack
  entry.onBack = action
  onScopeDispose(() => entry.onBack === action && (entry.onBack = before))
}

/** Polls as long as the component lives, also while it is covered. */
export const usePoll = (milliseconds: number, ask: () => unknown) => onScopeDispose(poll(milliseconds, ask))
