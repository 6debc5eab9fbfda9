import type { CDPSession, Page } from '@playwright/test'
import { scrollFrames } from './frames'

export const ROWS = 400

/** Starts on the scenic list: scrolls it to its end while the rows load, then all the way back. */
export async function measureScrolling(page: Page, cdp: CDPSession) {
  const rows = () => page.evaluate(() => Number(document.querySelector('.paged-list [aria-setsize]')!.ariaSetSize))
  const offset = () => page.evaluate(() => document.querySelector('.paged-list')!.scrollTop)
  return {
    ...(await scrollFrames(page, cdp, `while ${ROWS} rows load`, -3000, async () => (await rows()) >= ROWS)),
    ...(await scrollFrames(page, cdp, `scrolling ${ROWS} rows`, 3000, async () => (await offset()) === 0)),
  }
}
