// Makes a mouse do what a finger does. Wheels, carousels and pull to refresh listen to touches only.
import '@vant/touch-emulator'

const WOBBLE = 8

let press: { x: number; y: number; strip?: HTMLElement; scrolled: number } | undefined
let isDrag = false

function stripAround(element: HTMLElement | null): HTMLElement | undefined {
  if (!element) return undefined
  const isStrip = element.scrollWidth > element.clientWidth && getComputedStyle(element).overflowX === 'auto'
  return isStrip ? element : stripAround(element.parentElement)
}

addEventListener('mousedown', ({ button, x, y, target }) => {
  const strip = stripAround(target as HTMLElement)
  if (button === 0) press = { x, y, strip, scrolled: strip?.scrollLeft ?? 0 }
})

addEventListener('mousemove', ({ x, y }) => {
  if (!press) return
  isDrag ||= Math.hypot(x - press.x, y - press.y) > WOBBLE
  if (!isDrag || !press.strip) return
  getSelection()?.removeAllRanges()
  press.strip.style.scrollSnapType = 'none'
  press.strip.scrollLeft = press.scrolled + press.x - x
})

for (const end of ['mouseup', 'dragend'])
  addEventListener(end, () => {
    press?.strip?.style.removeProperty('scroll-snap-type')
    press = undefined
    setTimeout(() => (isDrag = false))
  })

// Unlike a finger, a mouse ends its drag with a click.
addEventListener('click', (event) => isDrag && event.stopPropagation(), { capture: true })
