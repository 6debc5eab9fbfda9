import type { Locator, Page } from '@playwright/test'
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'

/** Clicks, and answers the milliseconds until the first frame that has `selector` in it is painted. */
export const timeTap = (control: Locator, selector: string) =>
  control.evaluate(async (element: HTMLElement, selector) => {
    const start = performance.now()
    element.click()
    do await new Promise(requestAnimationFrame)
    while (!document.querySelector(selector))
    await new Promise((resolve) => setTimeout(resolve))
    return performance.now() - start
  }, selector)

/** Notes on the page's own clock when `selector` first appears. */
const markArrival = (selector: string) =>
  new MutationObserver((_, observer) => {
    if (!document.querySelector(selector)) return
    performance.mark(selector)
    observer.disconnect()
  }).observe(document, { childList: true, subtree: true })

async function kilobytesBefore(page: Page, selector: string, ending: string) {
  const addresses = await page.evaluate((selector) => {
    const { startTime } = performance.getEntriesByName(selector)[0]!
    const fetched = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
    return fetched.filter(({ responseEnd }) => responseEnd <= startTime).map(({ name }) => new URL(name).pathname)
  }, selector)
  const files = [...new Set(addresses)].filter((address) => address.endsWith(ending))
  return files.reduce((sum, file) => sum + gzipSync(readFileSync(`dist${file}`)).length, 0) / 1000
}

export async function measureStart(page: Page) {
  const [FIRST, SHELL] = ['.layer', '[role=tablist]']
  for (const selector of [FIRST, SHELL]) await page.addInitScript(markArrival, selector)
  await page.goto('/', { waitUntil: 'commit' })
  const shellAfterTap = await timeTap(page.getByRole('button', { name: '进入首页' }), SHELL)
  const timeOf = (name: string) => page.evaluate((name) => performance.getEntriesByName(name)[0]!.startTime, name)

  return {
    'script before the first screen (KB gzip)': await kilobytesBefore(page, FIRST, '.js'),
    'style before the first screen (KB gzip)': await kilobytesBefore(page, FIRST, '.css'),
    'script before the home shell (KB gzip)': await kilobytesBefore(page, SHELL, '.js'),
    'style before the home shell (KB gzip)': await kilobytesBefore(page, SHELL, '.css'),
    'first paint (ms)': await timeOf('first-contentful-paint'),
    'shell visible, splash skipped at once (ms)': await timeOf(SHELL),
    'of these after the tap on 进入首页 (ms)': shellAfterTap,
  }
}

export async function measureTap(page: Page) {
  const scenicIcon = page.getByRole('navigation', { name: '应用' }).getByRole('button', { name: /景/ })
  await scenicIcon.waitFor()
  await page.waitForLoadState('networkidle')
  return { 'tap to next screen, first time (ms)': await timeTap(scenicIcon, '.paged-list') }
}
