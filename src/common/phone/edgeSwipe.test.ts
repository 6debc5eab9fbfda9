import { expect, test, vi } from 'vitest'
import { onBackKey } from './app'

vi.mock('./platform', () => ({ isNative: true, platform: 'ios' }))

let backs = 0
onBackKey(() => backs++)

function touch(type: string, [clientX, clientY]: number[]) {
  const touches = [{ clientX, clientY }]
  document.body.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { touches, changedTouches: touches }))
}

test.for([
  { from: [5, 300], to: [140, 320], back: 1 },
  { from: [60, 300], to: [300, 300], back: 0 },
  { from: [5, 300], to: [30, 300], back: 0 },
  { from: [5, 300], to: [90, 100], back: 0 },
])('on an iPhone a swipe from $from to $to goes back $back times', ({ from, to, back }) => {
  backs = 0
  touch('touchstart', from)
  touch('touchend', to)
  expect(backs).toBe(back)
})
