import { reachHome, tile, type Phone } from './phone'

const PAGES = 20

/** Stacks details screens on the scenic list and closes them again. */
export async function measureMemory({ page, heap }: Phone) {
  await reachHome(page)
  await tile(page, '景').click()

  const row = page.locator('.listing-row').first()
  const settled = (screens: number) =>
    page.waitForFunction(
      (count) =>
        document.querySelectorAll('.layer').length === count &&
        !document.querySelector('.screen-enter-active, .spinner'),
      screens,
    )

  async function stackAndClose(pages: number) {
    for (let open = 1; open <= pages; open++) {
      await row.dispatchEvent('click')
      await settled(2 + open)
    }
    const stacked = await heap()
    for (let open = pages - 1; open >= 0; open--) {
      await page.evaluate(() => history.back())
      await settled(2 + open)
    }
    return { stacked, closed: await heap() }
  }

  // The details' code stays loaded for good, so the start is taken after one visit.
  const { closed: start } = await stackAndClose(1)
  const { stacked, closed } = await stackAndClose(PAGES)
  return {
    'memory at the start (MB)': start,
    [`memory with ${PAGES} stacked pages (MB)`]: stacked,
    'memory after closing them (MB)': closed,
    'that is above the start by (%)': (closed / start - 1) * 100,
  }
}
