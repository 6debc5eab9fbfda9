import type { Page } from '@playwright/test'
import type { App } from './App'
import { atRest } from './fingers'
import { expect } from './test'

/** Puts a finger, or the mouse, on the hold-to-talk button and leaves it there. */
export async function holdToTalk(app: App, by: 'finger' | 'mouse' = 'finger') {
  await atRest(app)
  await app.button('按住 说话').hover()
  const box = (await app.button('按住 说话').boundingBox())!
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2]

  if (by === 'mouse') {
    const { mouse } = app.page
    await mouse.down()
    return { slideUp: (pixels: number) => mouse.move(x, y - pixels), lift: () => mouse.up() }
  }
  const screen = await app.page.context().newCDPSession(app.page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    screen.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', { x, y })
  return { slideUp: (pixels: number) => touch('touchMove', { x, y: y - pixels }), lift: () => touch('touchEnd') }
}

/** Waits until the microphone is open and the note is long enough to be sent. `inUse` is `fakeCamera`'s. */
export async function keepTalking(app: App, inUse: () => Promise<string[]>) {
  await expect.poll(inUse).toEqual(['audio'])
  const timer = app.top.getByRole('timer')
  const seconds = async () => Number((await timer.textContent())!.slice(-2))
  const start = await seconds()
  await expect.poll(seconds, { intervals: [100] }).toBeGreaterThanOrEqual(start + 2)
}

/** Makes the app's player `speaker` in the page. Call it before the app starts. */
export const exposeSpeaker = (page: Page) =>
  page.addInitScript('Audio = class extends Audio { constructor() { super(); window.speaker = this } }')
