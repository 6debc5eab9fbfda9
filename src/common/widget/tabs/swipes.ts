/** Touch listeners for `v-on` that report a sideways swipe: 1 towards the left, to what comes next, else -1. */
export function swipes(onSwipe: (step: 1 | -1) => void) {
  let start: Touch | undefined
  return {
    touchstartPassive: ({ touches }: TouchEvent) => (start = touches.length === 1 ? touches[0] : undefined),
    // Or a browser takes the swipe for its own way back. Once the list scrolls, the move cannot be cancelled.
    touchmove(event: TouchEvent) {
      const now = event.touches[0]
      if (!start || !now || !event.cancelable) return
      if (Math.abs(now.clientX - start.clientX) > 2 * Math.abs(now.clientY - start.clientY)) event.preventDefault()
    },
    touchend({ changedTouches: [end] }: TouchEvent) {
      if (!start || !end) return
      const across = end.clientX - start.clientX
      if (Math.abs(across) > Math.max(60, 2 * Math.abs(end.clientY - start.clientY))) onSwipe(across < 0 ? 1 : -1)
    },
  }
}
