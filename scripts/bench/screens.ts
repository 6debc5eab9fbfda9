import type { Locator } from '@playwright/test'
import { glance, goBack, meetFonts, reachHome, tile, timeTap, topScreen, type Figures, type Phone } from './phone'

/** From the home to a ticket's order form, twice. */
export async function measureScreens({ page }: Phone) {
  const top = topScreen(page)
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
      const layer = `.layer:nth-child(${depth + 2})`
      const [frame, whole] = await timeTap(control, { selector: layer }, { selector: content, whole: true })
      figures[`${screen}, ${time} time: first frame (ms)`] = frame!
      figures[`${screen}, ${time} time: content (ms)`] = whole!
      await glance(page)
    }
    if (time === '1st') for (const _ of steps) await goBack(page)
  }
  return figures
}
