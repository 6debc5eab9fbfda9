import type { CDPSession, Page } from '@playwright/test'

export const ROWS = 400

/** Starts on the scenic list: scrolls it to its end while the rows load, then all the way back. */
export async function measureScrolling(page: Page, cdp: CDPSession) {
  const frames = await page.evaluateHandle(() => {
    const times: number[] = []
    const note = (time: number) => times.push(time) && requestAnimationFrame(note)
    requestAnimationFrame(note)
    return times
  })

  async function scroll(name: string, yDistance: number, isThrough: () => Promise<boolean>) {
    await frames.evaluate((times) => times.splice(0).length)
    while (!(await isThrough()))
      await cdp.send('Input.synthesizeScrollGesture', {
        x: 180,
        y: 400,
        yDistance,
        speed: 3000,
        gestureSourceType: 'mouse',
      })
    const times = await frames.jsonValue()
    const lengths = times.slice(1).map((time, index) => Math.round(time - times[index]!))
    return {
      [`${name}: frames`]: lengths.length,
      [`${name}: frames over 50 ms`]: lengths.filter((length) => length > 50).length,
      [`${name}: longest frame (ms)`]: Math.max(...lengths),
    }
  }

  const rows = () => page.evaluate(() => Number(document.querySelector('.paged-list [aria-setsize]')!.ariaSetSize))
  const offset = () => page.evaluate(() => document.querySelector('.paged-list')!.scrollTop)
  return {
    ...(await scroll(`while ${ROWS} rows load`, -3000, async () => (await rows()) >= ROWS)),
    ...(await scroll(`scrolling ${ROWS} rows`, 3000, async () => (await offset()) === 0)),
  }
}
