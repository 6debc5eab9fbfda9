/*
 * Checks that content which arrives late does not push away what the user is about to touch. Most
 * tests hold one reply, open a screen, let it rest for over a second, note a position, release the
 * reply and compare. The others look at the opposite order, at a screen without coupons and at
 * coupons that vanish. The rest before the release matters, since it stands for a user who has
 * already taken aim.
 */
import { setTimeout as sleep } from 'node:timers/promises'
import { offers } from '../../sandbox/coupons'
import { hold } from '../../sandbox/kit/controls'
import { openForm, openRestaurant } from '../food/support'
import type { App } from '../support/App'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'
import { book, CLOUD_SEA, openSpot } from '../support/tickets'

async function openTableForm(app: App) {
  await openRestaurant(app)
  await openForm(app, '预约')
}

async function openTicketForm(app: App) {
  await openSpot(app, CLOUD_SEA)
  await book(app)
}

// Each row gives a name, the path held back, the way to open the screen, the scroll offset, the
// thing aimed at and a text of the late content.
for (const [what, path, open, scrolled, aim, late] of [
  ['coupons above the dishes', 'DiscountInfo/Select', openRestaurant, 0, '增加', '满减券'],
  ['coupons below the header', 'DiscountInfo/Select', openRestaurant, 0, '联系商家', '满减券'],
  // The browser would hold the dishes itself here.
  ['coupons already scrolled past', 'DiscountInfo/Select', openRestaurant, 200, '增加', '满减券'],
  ['days, times and tables', 'StoreFront/BookPage', openTableForm, 0, '手机号', '一楼'],
  ['time slots', 'TtWebPage/GetHourLevel', openTicketForm, 0, '手机号：', '上午场'],
] as const)
  test(`${what} that come late move nothing under the finger`, async ({ app }) => {
    const arrive = hold(path)
    await open(app)
    // The aim may be a labelled field or a button, so either matches, and the last one found is
    // used.
    const target = app.top.getByLabel(aim).or(app.button(aim)).last()
    await expect(target).toBeVisible()
    await app.top
      .locator('.scroll')
      .first()
      .evaluate((page, top) => page.scrollTo(0, top), scrolled)
    // The user looks before aiming.
    await sleep(1200)
    const before = await target.boundingBox()
    arrive()
    await expect(app.text(late).first()).toBeAttached()
    await sleep(100)
    // With zero digits the difference must stay under half a pixel, which allows for rounding.
    expect((await target.boundingBox())!.y).toBeCloseTo(before!.y, 0)
  })

test('coupons that are there before the dishes come in sight with them', async ({ app }) => {
  const arrive = hold('StoreFront/StoreSellFood')
  await openRestaurant(app)
  await sleep(1200)
  arrive()
  await expect(app.text('招牌江团')).toBeVisible()
  await expect(app.text('商家介绍>')).toBeInViewport()
  await expect(app.text('满减券')).toBeInViewport()
})

test('where there are no coupons, the tags appear once, in their place', async ({ app, page }) => {
  const arrive = hold('DiscountInfo/Select')
  // Runs before the app's own scripts and notes the rounded height of the first tag at every
  // frame. One height in the set means that it never moved; a tag that was never seen would give 0
  // and fail as well.
  await page.addInitScript(() => {
    const heights = new Set<number>()
    Object.assign(window, { heights })
    requestAnimationFrame(function look() {
      const tag = document.querySelector('.tag-cell')
      if (tag) heights.add(Math.round(tag.getBoundingClientRect().y))
      requestAnimationFrame(look)
    })
  })
  // Not awaited yet, as the coupons' reply has to be released while the screen is still opening.
  const opened = openSpot(app, '1004')
  await page.waitForRequest('**/DiscountInfo/Select')
  await sleep(150)
  arrive()
  await opened
  await sleep(1200)
  expect(await page.evaluate('heights.size')).toBe(1)
})

test('coupons that have gone when the user comes back to the app leave the tags in their place', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await openSpot(app, CLOUD_SEA)
  const tag = app.text('语音导览')
  await sleep(1200)
  const before = await tag.boundingBox()
  // Empties the shared array in place, so whoever else holds that array sees no offers either. The
  // clock then jumps two minutes before the app is brought back.
  offers.length = 0
  await page.clock.fastForward('02:00')
  await comeBack(app)
  await expect(app.button('面额10元')).toHaveCount(0)
  await sleep(100)
  expect((await tag.boundingBox())!.y).toBeCloseTo(before!.y, 0)
})
