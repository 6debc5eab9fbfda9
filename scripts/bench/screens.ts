/*
 * Times how soon a tapped screen shows up, as seen from within the page. One measure walks from
 * the list to the order form with a pause after each step, and repeats this in the same page to
 * compare a first visit with a second. The other leaves no pause and taps a row as soon as it is
 * painted.
 */
import type { Locator } from '@playwright/test'
import { glance, goBack, meetFonts, reachHome, tile, timeTap, topScreen, type Figures, type Phone } from './phone'

/** From the home to a ticket's order form, twice. */
export async function measureScreens({ page }: Phone) {
  const top = topScreen(page)
  // Locators are looked up anew at each use, so those under `top` follow whichever screen is
  // topmost at that step.
  const steps: [screen: string, control: Locator, content: string][] = [
    ['list', tile(page, '景'), '.listing-row'],
    ['details', top.locator('.listing-row').first(), '.tag-cell'],
    ['form', top.getByRole('button', { name: '立即预定' }).first(), 'input'],
  ]

  const figures: Figures = {}
  await reachHome(page)
  await meetFonts(page)
  for (const time of ['1st', '2nd']) {
    for (const [depth, [screen, control, content]] of steps.entries()) {
      // The home is the first layer, so the list at depth 0 is child 2 and the form at depth 2 is
      // child 4.
      const layer = `.layer:nth-child(${depth + 2})`
      const [frame, whole] = await timeTap(control, { selector: layer }, { selector: content, whole: true })
      figures[`${screen}, ${time} time: first frame (ms)`] = frame!
      figures[`${screen}, ${time} time: content (ms)`] = whole!
      await glance(page)
    }
    // One step back for each screen opened, so that the second round starts from the home again.
    if (time === '1st') for (const _ of steps) await goBack(page)
  }
  return figures
}

/** The user taps through to a scenic spot, each time in the frame in which there is something to tap. */
export async function measureHaste({ page }: Phone): Promise<Figures> {
  await page.goto('/')
  await page.getByRole('button', { name: '进入首页' }).evaluate((button: HTMLElement) => button.click())
  await page.locator('.icon-grid').waitFor()
  await meetFonts(page)
  // Both taps happen inside one call in the page, so no round trip to this process delays the
  // second. The clock starts at that second tap.
  const content = await tile(page, '景').evaluate(async (tile: HTMLElement) => {
    const { until } = window.eyes
    tile.click()
    await until({ selector: '.listing-row' })
    const start = performance.now()
    document.querySelector<HTMLElement>('.listing-row')!.click()
    return (await until({ selector: '.tag-cell', whole: true })) - start
  })
  return { 'details, tapped through at once after the start: content (ms)': content }
}
