import type { Locator } from '@playwright/test'
import { aDish, menuOf } from '../../sandbox/food/menus'
import { restaurants } from '../../sandbox/region/places'
import { glance, reachHome, tile, timeTap, topScreen, type Phone } from './phone'

/** As many as a large restaurant has. */
const DISHES = 300
const CATEGORIES = 5

/** Opens a restaurant with a long menu, turns to its last category and counts a dish. */
export async function measureMenu({ page }: Phone) {
  const dishes = Array.from({ length: DISHES }, (_, n) =>
    aDish(n, [`第${n % CATEGORIES}类`, `家常菜${n}`, 1000 + n, 'tofu']),
  )
  for (const { id } of restaurants) menuOf(id).dishes = dishes

  const top = topScreen(page)
  async function time(control: Locator, selector: string) {
    await control.waitFor()
    await glance(page)
    return (await timeTap(control, { selector }))[0]!
  }

  await reachHome(page)
  await tile(page, '美食').click()
  return {
    'tap to the dishes (ms)': await time(top.locator('.restaurant-row').first(), '.dish-row'),
    'another category (ms)': await time(top.getByRole('tab').last(), `[aria-label="家常菜${CATEGORIES - 1}"]`),
    'a tap on plus (ms)': await time(top.getByRole('button', { name: '增加' }).first(), '[aria-label=减少]:enabled'),
  }
}
