/*
 * Checks the menu of a restaurant: its categories, the basket panel, the choice of specifications,
 * and how it copes with thousands of dishes. The tests reshape the sandbox's menu before
 * `openRestaurant`, because the app loads it on opening. Failed or empty replies are queued with
 * `next` and are good for one request, so that the following attempt gets the real data.
 */
import { aDish, menuOf } from '../../sandbox/food/menus'
import { next, sent } from '../../sandbox/kit/controls'
import { atRest, swipe } from '../support/fingers'
import { expect, test } from '../support/test'
import { add, expectTotal, openRestaurant, plus, RIVERSIDE, row } from './support'

test('the basket is changed in its panel, which the back key closes before the screen', async ({ app }) => {
  await openRestaurant(app)
  await expect(plus(app, '时价野生河鲜')).toBeDisabled()
  await app.tab('凉菜').tap()
  await add(app, '川北凉粉')
  await app.tab('热菜').tap()
  await add(app, '回锅肉')

  await app.button('明细').tap()
  const lines = app.top.getByRole('region', { name: '订单明细' }).locator('.menu-row')
  // The cold dish was added first, yet the hot one leads: the lines do not follow the order of
  // adding.
  await expect(lines).toHaveText([/回锅肉/, /川北凉粉/])
  await add(app, '川北凉粉')
  await row(app, '回锅肉').getByRole('button', { name: '减少' }).tap()
  // 回锅肉 stood at one, so taking one away removes its line. Two portions of 川北凉粉 remain, at 12.8
  // each, which make the 25.6 below.
  await expect(lines).toHaveCount(1)
  await app.back()
  await expect(lines).toHaveCount(0)
  await expectTotal(app, '25.6')
  await app.back()
  await expect(app.screens).toHaveCount(1)
})

test('dishes whose category has no name stand under 其他', async ({ app }) => {
  Object.assign(menuOf(RIVERSIDE).dishes.at(-1)!, { FoodTypeName: null })
  await openRestaurant(app)
  await app.tab('其他').tap()
  await expect(row(app, '担担面')).toBeVisible()
})

test('a dish that is listed twice stands there once', async ({ app }) => {
  const { dishes } = menuOf(RIVERSIDE)
  // The very same dish is appended again, id and all, and its category must still count 3 rows.
  dishes.push(dishes.at(-1)!)
  await openRestaurant(app)
  await app.tab('小吃主食').tap()
  await app.expectRows(3)
})

test('specifications are asked for again after a refusal, and open with what was confirmed', async ({ app }) => {
  await openRestaurant(app)
  next('StoreFront/SelectOverZero', { refuse: '系统繁忙' })
  await app.tap('选规格')
  await expect(app.toast).toHaveText('系统繁忙')
  for (const name of ['选规格', '小份', '香辣', '增加', '选好了']) await app.tap(name)
  await app.button('选规格').tap()
  // A second tap on 香辣 takes it back, so 蒜香 is chosen in its place. 关闭 then discards all of this,
  // which is why the next opening shows 香辣 and 68.0 again.
  for (const name of ['香辣', '蒜香', '增加', '关闭']) await app.tap(name)

  await app.button('选规格').tap()
  await expect(app.top.getByRole('button', { pressed: true })).toHaveText(['小份', '香辣'])
  await expect(app.top.locator('footer')).toContainText('￥68.0')
  // All the openings together asked for the styles once.
  expect(sent('StoreFront/SelectSellStyle')).toHaveLength(1)
})

// Nothing can be chosen in either case: there are no rows at all, or there is a group whose one
// value has no id.
for (const [what, path, data] of [
  ['no rows', 'StoreFront/SelectOverZero', []],
  ['groups without values', 'StoreFront/SelectSellStyle', [{ label: '份量', children: [{ ValueId: null }] }]],
] as const)
  test(`a dish whose specifications came with ${what} says so, and asks for them again`, async ({ app }) => {
    await openRestaurant(app)
    next(path, { body: JSON.stringify({ resultcode: '200', data }) })
    await app.tap('选规格')
    await expect(app.toast).toHaveText('暂无可选规格')
    await app.tap('选规格')
    await expect(app.button('小份')).toBeVisible()
  })

test('of 10,000 dishes only those in view are drawn, and a menu that failed is fetched again', async ({ app }) => {
  // Dishes 0 to 4999 fall under 前 and the rest under 后, so 菜5000号 is the first of the second
  // category.
  menuOf(RIVERSIDE).dishes = Array.from({ length: 10_000 }, (_, n) =>
    aDish(n, [n < 5000 ? '前' : '后', `菜${n}号`, 100, 'tofu']),
  )
  next('StoreFront/StoreSellFood', { drop: true })
  await openRestaurant(app)
  await app.tap('重试')
  await app.expectRows(5000)

  // Scrolled far down first, to show that the other category still opens at its own first dish.
  await app.top.locator('.menu-panes').evaluate((menu) => menu.scrollTo(0, 200_000))
  await app.tab('后').tap()
  await expect(row(app, '菜5000号')).toBeInViewport()
  expect(sent('StoreFront/StoreSellFood').map(({ rows }) => rows)).toEqual([10000, 10000])
  expect(await app.top.locator('.menu-row').count()).toBeLessThan(30)
})

test('the pictures of a category of thousands open at the tapped one, and can be swiped on and on', async ({ app }) => {
  test.slow()
  menuOf(RIVERSIDE).dishes = Array.from({ length: 3000 }, (_, n) => aDish(n, ['热菜', `菜${n}号`, 100, 'tofu']))
  await openRestaurant(app)
  await app.expectRows(3000)
  await expect(app.text('满减券')).toBeVisible()
  // Playwright scrolls a list whose row still moves, and a list that scrolls takes no taps.
  await atRest(app)
  await row(app, '菜1号').getByRole('button', { name: '查看大图' }).tap()
  // Dishes count from 0 and pictures from 1, so 菜1号 has the second picture.
  await expect(app.top.getByAltText('第2张图片')).toBeInViewport({ ratio: 0.99 })
  // Quick fingers wait for no picture to come to rest.
  for (let place = 2; place < 30; place++) {
    // The counter must have moved on before the next swipe, or a swipe could be lost unnoticed.
    // From 2 to 29 that makes 28 swipes, which end at picture 30.
    await expect(app.text(`${place} / 3000`)).toBeVisible()
    await swipe(app, [
      [320, 360],
      [40, 360],
    ])
  }
  await expect(app.top.getByAltText('第30张图片')).toBeInViewport({ ratio: 0.99 })
  expect(await app.top.locator('.van-swipe-item').count()).toBeLessThan(30)
})
