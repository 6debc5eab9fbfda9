const EDGE = 20
const FAR_ENOUGH = 60

/** Calls the handler when a finger that came in from the left edge is lifted well to the right of it. */
export function onEdgeSwipe(handler: () => void) {
  let start: Pick<Touch, 'clientX' | 'clientY'> | undefined
  const listen = (type: 'touchstart' | 'touchmove' | 'touchend', listener: (event: TouchEvent) => unknown) =>
    addEventListener(type, listener, { capture: true, passive: true })

  listen('touchstart', ({ touches }) => {
    const { clientX, clientY } = touches[0]!
    start = touches.length === 1 && clientX < EDGE ? { clientX, clientY } : undefined
  })
  // Or a banner or a row of tabs under the finger would turn as well.
  listen('touchmove', (event) => start && event.stopPropagation())
  listen('touchend', ({ changedTouches }) => {
    const end = changedTouches[0]
    if (!start || !end) return
    const [right, down] = [end.clientX - start.clientX, end.clientY - start.clientY]
    start = undefined
    if (right > FAR_ENOUGH && right > 2 * Math.abs(down)) handler()
  })
}
