import { expect } from '@playwright/test'
import type { App } from './App'

/** Pulls the page down with a finger, and waits until the refresh is over. */
export async function pullDown(app: App) {
  const finger = await app.page.context().newCDPSession(app.page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 180, y }] : [] })

  await touch('touchStart', 300)
  for (const y of [330, 380, 440, 500]) await touch('touchMove', y)
  const track = app.top.locator('.van-pull-refresh__track:visible')
  await expect(track).not.toHaveCSS('transform', 'none')
  await touch('touchEnd')
  await expect(track).toHaveCSS('transform', 'none')
}
