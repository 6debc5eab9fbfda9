import { setTimeout as sleep } from 'node:timers/promises'
import { expect, type Locator } from '@playwright/test'
import type { App } from './App'

type Point = [x: number, y: number]

/** A sliding screen takes no touches. Playwright waits for that by itself, except by coordinates or inside a frame. */
export const atRest = ({ page }: App) =>
  page.locator('.screen-enter-active, .screen-leave-active').first().waitFor({ state: 'detached' })

/** Puts fingers down and moves each to its goal, as real touches. They stay down until the answer is called. */
export async function moveFingers(app: App, ...paths: [from: Point, to: Point][]) {
  await atRest(app)
  // Where the last tap was, a guard takes touches for a moment.
  await app.page.locator('.guard').evaluate((it) => Promise.allSettled(it.getAnimations().map((run) => run.finished)))
  const screen = await app.page.context().newCDPSession(app.page)
  for (let step = 0; step <= 8; step++) {
    const touchPoints = paths.map(([[x, y], [toX, toY]]) => ({
      x: x + ((toX - x) * step) / 8,
      y: y + ((toY - y) * step) / 8,
    }))
    await screen.send('Input.dispatchTouchEvent', { type: step ? 'touchMove' : 'touchStart', touchPoints })
  }
  return () => screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

/** One finger taps the same place again and again, whatever has come there meanwhile. */
export async function tapOnAndOn({ page }: App, target: Locator, pause: number, taps = 2) {
  await target.tap({ trial: true })
  const { x, y, width, height } = (await target.boundingBox())!
  const tapped: Promise<void>[] = []
  for (let tap = 0; tap < taps; tap++) {
    tapped.push(page.touchscreen.tap(x + width / 2, y + height / 2))
    await sleep(pause)
  }
  await Promise.all(tapped)
}

/** One finger swipes, two pinch. */
export async function swipe(app: App, ...paths: [from: Point, to: Point][]) {
  const lift = await moveFingers(app, ...paths)
  await lift()
}

/** Pulls the page down, and waits until the refresh is over. */
export async function pullDown(app: App) {
  const lift = await moveFingers(app, [
    [180, 300],
    [180, 520],
  ])
  const track = app.top.locator('.van-pull-refresh__track:visible')
  await expect(track).not.toHaveCSS('transform', 'none')
  await lift()
  await expect(track).toHaveCSS('transform', 'none')
}

/** The app comes back to the front, at which a poll asks without waiting for its tick. */
export const comeBack = (app: App) => app.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))

/** From now on the user is quicker than a loading dialog that comes after half a second, however busy the machine. */
export const outrunLoading = ({ page }: App) =>
  page.evaluate(`{
    const wait = setTimeout
    window.setTimeout = (act, time, ...more) => wait(act, time === 500 ? 1e6 : time, ...more)
  }`)
