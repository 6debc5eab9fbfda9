/*
 * Fills the sandbox with a long scenic list and measures what its rows cost in memory, DOM nodes
 * and frame times. The list is first paged to 100 rows and weighed, then to 4,800, from where the
 * timed scrolling sets out. Progress is read from the ARIA attributes of the first row in the DOM,
 * so the steps build on each other's scroll position.
 */
import { scenicSpots } from '../../sandbox/region/places'
import { spots } from '../../sandbox/scenic'
import { aSpot } from '../../sandbox/scenic/spots'
import { scrollFrames } from './frames'
import { glance, reachHome, SLOWDOWN, tile, type Phone } from './phone'

const [FEW, MANY] = [100, 5000]
const SCROLLED = 200

/** Pages through the scenic list, scrolls on while its last rows load, and then back. */
export async function measureRows({ page, cdp, slowDown, heap }: Phone) {
  // Adds only what is lacking up to 5,000, taking the scenic spots in turn under new ids.
  for (let id = 9000; spots.length < MANY; id++) spots.push(aSpot({ ...scenicSpots[id % scenicSpots.length]!, id }))
  await reachHome(page)
  await tile(page, '景').click()
  const list = page.locator('.paged-list')
  const topmost = async (name: string) => Number(await list.locator('[aria-setsize]').first().getAttribute(name))

  /** At full speed: this is only the way there. */
  async function pageTo(rows: number) {
    await slowDown(1)
    await list.evaluate(async (list, rows) => {
      // A list without rows counts as 0, so the scrolling goes on until some arrive.
      while (Number(list.querySelector('[aria-setsize]')?.ariaSetSize ?? 0) < rows) {
        list.scrollTo(0, list.scrollHeight)
        await new Promise(requestAnimationFrame)
      }
    }, rows)
    await slowDown(SLOWDOWN)
    await glance(page)
  }

  const weigh = async (rows: number) => ({
    [`${rows} rows: memory (MB)`]: await heap(),
    [`${rows} rows: nodes`]: (await cdp.send('Memory.getDOMCounters')).nodes,
  })
  const isLoaded = async () => (await topmost('aria-setsize')) >= MANY
  // Ends soon after turning round, not at the top of the list: a first row at 4,799 is enough.
  const isBack = async () => (await topmost('aria-posinset')) < MANY - SCROLLED

  await pageTo(FEW)
  const few = await weigh(FEW)
  await pageTo(MANY - SCROLLED)
  // The spreads run in the order written: the last rows load, the list scrolls back, and only then
  // is the full list weighed.
  return {
    ...(await scrollFrames(page, cdp, `while the last ${SCROLLED} rows load`, -3000, isLoaded)),
    ...(await scrollFrames(page, cdp, `scrolling ${MANY} rows`, 3000, isBack)),
    ...few,
    ...(await weigh(MANY)),
  }
}
