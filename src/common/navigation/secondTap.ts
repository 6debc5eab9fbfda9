import { stack } from './entries'

/** Slower taps are two of their own. */
const DOUBLE_TAP = 500
const FINGER = 40

interface Tap {
  /** When the finger came down, however late a slow phone gets to know. */
  time: number
  x: number
  y: number
  control: Element | null
  front: unknown
}

/** The screen in front, or the panel inside it that has the back key. */
const inFront = () => stack.at(-1)?.onBack ?? stack.at(-1)

/** A tap is meant for the whole button, and may redraw the icon that it hit. */
const controlAround = (element: Element | null) => element?.closest('button, a, label, [role=button]') ?? element

let pressed: Tap | undefined
let lastTap: Tap | undefined

export function notePress({ timeStamp, x, y, target }: PointerEvent) {
  pressed = { time: timeStamp, x, y, control: controlAround(target as Element), front: inFront() }
}

/**
 * Whether this is the second tap of a double tap whose first has opened or closed something, or brought another control
 * under the finger, as the next row's. A key that stays in its place may be tapped as quickly as one likes.
 */
export function isSecondTap({ type, detail }: MouseEvent) {
  // Keys and scripts click without a place.
  if (!detail || !pressed) return false
  const isSecond = lastTap && lastTap !== pressed && isNear(lastTap, pressed) && !stands(lastTap)
  // What is dropped doesn't count: impatient taps still get through, one by one.
  if (type === 'click' && !isSecond) lastTap = pressed
  return isSecond
}

const isNear = (first: Tap, second: Tap) =>
  second.time - first.time < DOUBLE_TAP && Math.hypot(second.x - first.x, second.y - first.y) < FINGER

const stands = ({ x, y, control, front }: Tap) =>
  front === inFront() && controlAround(document.elementFromPoint(x, y)) === control
