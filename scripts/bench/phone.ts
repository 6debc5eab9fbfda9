import type { Browser, Locator, Page } from '@playwright/test'
import { READY } from '../../sandbox/kit/users'
import { PHONE } from '../chromium'
import { openEyes, type Sight } from './eyes'

export const SLOWDOWN = 4

export type Figures = Record<string, number>

/** A build, served from a copy of its folder. */
export type Site = { url: string; folder: string }

export type Phone = Awaited<ReturnType<typeof newPhone>>

/** A slow phone with an empty cache, whose user has consented and is logged in. `latency` delays the app's files too. */
export async function newPhone(browser: Browser, site: Site, latency = 0) {
  const context = await browser.newContext({ ...PHONE, baseURL: site.url })
  // A busy machine makes for bad figures, but must not end the run.
  context.setDefaultTimeout(600_000)
  const page = await context.newPage()
  const cdp = await context.newCDPSession(page)
  const slowDown = (rate: number) => cdp.send('Emulation.setCPUThrottlingRate', { rate })
  await slowDown(SLOWDOWN)
  if (latency) {
    await cdp.send('Network.enable')
    await cdp.send('Network.emulateNetworkConditions', {
      offline: false,
      latency,
      downloadThroughput: -1,
      uploadThroughput: -1,
    })
  }
  // tsx names the functions that are sent into the page with a helper that the page lacks.
  await page.addInitScript(`
    window.__name = (it) => it
    localStorage['CapacitorStorage.privacyPolicy'] = 'true'
    localStorage['CapacitorStorage.unionid'] = '${READY.unionId}'
    ;(${openEyes})()`)

  async function heap() {
    for (let round = 0; round < 3; round++) await cdp.send('HeapProfiler.collectGarbage')
    return (await cdp.send('Runtime.getHeapUsage')).usedSize / 1e6
  }

  return { page, cdp, site, slowDown, heap }
}

export const topScreen = (page: Page) => page.locator('.layer:not([inert], .screen-leave-active)')

export const tile = (page: Page, name: string) =>
  page.getByRole('navigation', { name: '应用' }).getByRole('button', { name })

/** The slide has ended, and the user has looked at the screen for a moment. */
export async function glance(page: Page) {
  await page.locator('.screen-enter-active, .screen-leave-active').first().waitFor({ state: 'detached' })
  await page.waitForTimeout(1500)
}

export async function goBack(page: Page) {
  await glance(page)
  await page.evaluate(() => history.back())
  await glance(page)
}

/** Linux asks another process about each new size of a font, and waits. Phones don't, so it is done ahead. */
export const meetFonts = (page: Page) =>
  page.evaluate(() => {
    const texts = document.body.appendChild(document.createElement('div'))
    texts.style.cssText = 'position: fixed; opacity: 0; pointer-events: none; contain: strict'
    for (let size = 10; size <= 30; size++)
      for (const weight of [400, 500, 600, 700]) {
        const text = texts.appendChild(document.createElement('span'))
        text.append('字a1')
        text.style.cssText = `font-size: ${size / 16}rem; font-weight: ${weight}`
      }
  })

/** Starts the app and sits out the splash. */
export async function reachHome(page: Page) {
  await page.goto('/')
  await page.locator('.icon-grid').waitFor()
  await glance(page)
}

/** Clicks, and answers for each sight the milliseconds until it is painted. */
export const timeTap = (control: Locator, ...sights: Sight[]) =>
  control.evaluate(async (element: HTMLElement, sights) => {
    const start = performance.now()
    element.click()
    return Promise.all(sights.map(async (sight) => (await window.eyes.until(sight)) - start))
  }, sights)
