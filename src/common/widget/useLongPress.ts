import { onScopeDispose } from 'vue'
import { asMine } from '../navigation/flow'

const HOLD = 500
const WOBBLE = 10

/** Listeners for `v-on`. A press that was held does not count as a tap as well. */
export function useLongPress(action: () => unknown) {
  const act = asMine(action)
  let timer: ReturnType<typeof setTimeout> | undefined
  let start = { x: 0, y: 0 }
  let held = false

  const cancel = () => clearTimeout(timer)
  onScopeDispose(cancel)

  function hold() {
    if (held) return
    held = true
    act()
  }

  return {
    pointerdown({ x, y }: PointerEvent) {
      cancel()
      start = { x, y }
      held = false
      timer = setTimeout(hold, HOLD)
    },
    pointermove: ({ x, y }: PointerEvent) => Math.hypot(x - start.x, y - start.y) > WOBBLE && cancel(),
    pointerup: cancel,
    pointercancel: cancel,
    // Android reports a long press by itself, at the pace that the user has set.
    contextmenu(event: Event) {
      event.preventDefault()
      hold()
    },
    // Or the lifting finger would tap whatever the action has opened under it.
    touchend: (event: Event) => held && event.cancelable && event.preventDefault(),
  }
}
