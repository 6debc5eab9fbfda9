import type { Locator } from '@playwright/test'
import { aDish, menuOf } from '../../sandbox/food/menus'
import { restaurants } from '../../sandbox/region/places'
import { glance, goBack, reachHome, tile, timeTap, topScreen, workOfTap, type Phone } from './phone'

const CATEGORIES = 5

function serveDishes(length: number) {
  const dishes = Array.from({ length }, (_, n) => aDish(n, [`第${n % CATEGORIES}类`, `家常菜${n}`, 1000 + n, 'tofu']))
  for (const { id } of restaurants) menuOf(id).dishes = dishes
}

/** Opens a restaurant with 50 dishes and with 10,000, and counts a dish of the last category. */
export async function measureMenu({ page, slowDown }: Phone) {
  const top = topScreen(page)
  const time = async (control: Locator, selector: string) => (await timeTap(control, { selector }))[0]!

  async function open(dishes: number, measure = time) {
    serveDishes(dishes)
    await top.locator('.restaurant-row').first().waitFor()
    await glance(page)
    return measure(top.locator('.restaurant-row').first(), '.dish-row')
  }

  await reachHome(page)
  await tile(page, '美食').click()
  // The first time fetches the screen's script.
  await open(50)
  await goBack(page)
  const small = await open(50)
  await goBack(page)
  const large = await open(10_000)
  await glance(page)

  const last = top.getByRole('tab').last()
  const category = await time(last, `[aria-label="家常菜${CATEGORIES - 1}"]`)
  const changed = await top.locator('.menu-panes').evaluateHandle((menu) => {
    const rows = new Set<unknown>()
    const note = ({ target }: MutationRecord) => rows.add(target.parentElement?.closest('.dish-row'))
    new MutationObserver((changes) => changes.forEach(note)).observe(menu, {
      subtree: true,
      childList: true,
      characterData: true,
    })
    return rows
  })
  const plus = await time(top.getByRole('button', { name: '增加' }).first(), '[aria-label=减少]:enabled')
  const rows = await changed.evaluate((rows) => rows.size)

  // Slowing down keeps the thread busy, and would count as its work.
  await slowDown(1)
  await goBack(page)
  const smallWork = await open(50, workOfTap)
  await goBack(page)
  const largeWork = await open(10_000, workOfTap)

  return {
    'tap to a menu of 50 dishes (ms)': small,
    'tap to a menu of 10,000 dishes (ms)': large,
    'in CPU time, not slowed: 50 dishes (ms)': smallWork,
    'in CPU time, not slowed: 10,000 dishes (ms)': largeWork,
    'there, another category (ms)': category,
    'there, a tap on plus (ms)': plus,
    'there, rows changed by that tap': rows,
  }
}
