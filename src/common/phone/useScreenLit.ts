import { onScopeDispose } from 'vue'
import { ignore } from '../utils/async'

let claims = 0

async function follow() {
  const { KeepAwake } = await import('@capacitor-community/keep-awake')
  await (claims ? KeepAwake.keepAwake() : KeepAwake.allowSleep())
}

function claim(change: 1 | -1) {
  claims += change
  if (claims === (change > 0 ? 1 : 0)) follow().catch(ignore)
}

/** Keeps the display on as long as the component lives. */
export function useScreenLit() {
  claim(1)
  onScopeDispose(() => claim(-1))
}
