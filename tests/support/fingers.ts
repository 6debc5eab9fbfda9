import { setTimeout as sleep } from 'node:timers/promises'
import { expect, type Locator, type Page } from '@playwright/test'
import type { App } from './App'

type Point = [x: number, y: number]

/** A sliding screen takes no touches. Playwright waits for that by itself, except by coordinates or inside a frame. */
export const atRest = ({ page }: App) =>
  page.locator('.screen-enter-active, .screen-leave-active').first().waitFor({ state: 'detached' })

/** Puts fingers down and moves each to its goal, as real touches. They stay down until the answer is called. */
export async function moveFingers(app: App, ...paths: [from: Point, to: Point][]) {
  await atRest(app)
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

/** A user looks at the app before each tap, for which a robot takes no time. So each tap counts as a second later. */
export const lookBeforeTaps = (page: Page) =>
  page.addInitScript(`{
    let looked = 0
    window.isHurried = false
    const date = (tap) => {
      if (!isHurried) looked += 1000
      Object.defineProperty(tap, 'timeStamp', { value: tap.timeStamp + looked })
    }
    addEventListener('pointerdown', date, true)
  }`)

async function middleOf(target: Locator): Promise<Point> {
  await target.tap({ trial: true })
  const { x, y, width, height } = (await target.boundingBox())!
  return [x + width / 2, y + height / 2]
}

/**
 * One finger taps the same place again and again, whatever has come there meanwhile. Each tap bears its time, so that a
 * busy machine does not change the pace.
 */
export async function tapOnAndOn({ page }: App, target: Locator | Point, pause: number, taps = 2) {
  const [x, y] = Array.isArray(target) ? target : await middleOf(target)
  const screen = await page.context().newCDPSession(page)
  const touch = (timestamp: number, ...touchPoints: { x: number; y: number }[]) =>
    screen.send('Input.dispatchTouchEvent', {
      type: touchPoints.length ? 'touchStart' : 'touchEnd',
      touchPoints,
      timestamp,
    })
  await page.evaluate('isHurried = true')
  const start = Date.now() / 1000
  const touches: Promise<unknown>[] = []
  for (let tap = 0; tap < taps; tap++) {
    const time = start + (tap * pause) / 1000
    touches.push(touch(time, { x, y }), touch(time + 0.02))
    await sleep(pause)
  }
  await Promise.all(touches)
  await page.evaluate('isHurried = false')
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

/** As when the phone is locked or another app comes in front. */
export const setHidden = (app: App, value: boolean) =>
  app.page.evaluate((value) => {
    Object.defineProperty(document, 'hidden', { value, configurable: true })
    Object.defineProperty(document, 'visibilityState', { value: value ? 'hidden' : 'visible', configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, value)

/** From now on the user is quicker than a loading dialog that comes after half a second, however busy the machine. */
export const outrunLoading = ({ page }: App) =>
  page.evaluate(`{
    const wait = setTimeout
    window.setTimeout = (act, time, ...more) => wait(act, time === 500 ? 1e6 : time, ...more)
  }`)
