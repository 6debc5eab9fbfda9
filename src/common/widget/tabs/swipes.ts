/** Touch listeners for `v-on` that report a sideways swipe: 1 towards the left, to what comes next, else -1. */
export function swipes(onSwipe: (step: 1 | -1) => void) {
  let start: Touch | undefined
  return {
    touchstartPassive: ({ touches }: TouchEvent) => (start = touches.length === 1 ? touches[0] : undefined),
    touchend({ changedTouches: [end] }: TouchEvent) {
      if (!start || !end) return
      const across = end.clientX - start.clientX
      if (Math.abs(across) > Math.max(60, 2 * Math.abs(end.clientY - start.clientY))) onSwipe(across < 0 ? 1 : -1)
    },
  }
}
