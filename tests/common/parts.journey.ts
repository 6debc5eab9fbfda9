/*
 * Exercises shared widgets inside the screens that use them: carousel, gallery, stepper, amount
 * field and folding tile. Gestures are given as finger paths in page pixels, so the coordinates
 * depend on the layout of the screen under test.
 */
import { spotOf } from '../../sandbox/scenic'
import { openHotel } from '../hotels/support'
import type { App } from '../support/App'
import { swipe } from '../support/fingers'
import { expect, test } from '../support/test'
import { book, CLOUD_SEA, MOON_BAY, openSpot } from '../support/tickets'

/**
 * The third path yields no picture, which is what brings up /images/error.jpg in the first test.
 */
const pictures = ['/images/splash1.svg', '/images/splash2.svg', '/sandbox/files/gone.jpg']

const swipeLeft = (app: App, y: number) =>
  swipe(app, [
    [320, y],
    [40, y],
  ])

test('the carousel opens the gallery at its picture, where a lost one shows the stand-in', async ({ app }) => {
  spotOf(CLOUD_SEA).info.tm_ts_ShowImage = pictures.join()
  await openSpot(app, CLOUD_SEA)
  await swipeLeft(app, 100)
  await expect(app.text('2/3张')).toBeVisible()
  await app.top.getByAltText('第2张图片').first().tap()
  await expect(app.text('2 / 3')).toBeVisible()
  await expect(app.top.getByAltText('第2张图片')).toBeInViewport()

  await swipeLeft(app, 350)
  await expect(app.text('3 / 3')).toBeVisible()
  await expect(app.top.locator('img').last()).toHaveAttribute('src', '/images/error.jpg')
})

test('the gallery zooms by pinch and double tap, and closes by a tap', async ({ app, page }) => {
  // Index 7 is beyond the three pictures, and the gallery opens at the first one instead.
  await app.open('PhotpGalleryPage', { pictures, startIndex: 7 })
  await expect(app.text('1 / 3')).toBeVisible()
  const picture = app.top.locator('.van-image').first()
  // The pinch has to land on the picture itself, so its loading sign must be gone first.
  await expect(picture.locator('.van-image__loading')).toHaveCount(0)

  // The fingers start 60 pixels apart (150 to 210) and end 180 apart (90 to 270), and 180 / 60
  // gives the scale of 3 expected below.
  await swipe(
    app,
    [
      [150, 350],
      [90, 350],
    ],
    [
      [210, 350],
      [270, 350],
    ],
  )
  await expect(picture).toHaveCSS('transform', /^matrix\(3,/)

  // With the clock stopped, two taps are a double tap however slow the machine is.
  // It stops in the future: Vue drops an event that is older than its listener.
  await page.clock.install()
  await page.clock.pauseAt(Date.now() + 3600_000)
  await page.touchscreen.tap(180, 350)
  await page.touchscreen.tap(180, 350)
  await expect(picture).toHaveCSS('transform', 'none')
  // This third tap stands alone. Time has to run again before it can count as a single tap, which
  // closes the gallery.
  await page.touchscreen.tap(180, 350)
  await page.clock.resume()
  await expect(app.screens).toHaveCount(1)
})

test('a small picture opens the gallery of all that belong to it', async ({ app }) => {
  await openHotel(app)
  await app.button('查看大图').first().tap()
  await expect(app.text(/^1 \/ [2-9]$/)).toBeVisible()
})

test('a stepper counts up from its least', async ({ app }) => {
  await openSpot(app, MOON_BAY)
  await book(app)
  // The stepper starts at its least, 1, so it cannot go down, and two taps up give 3.
  await expect(app.button('减少')).toBeDisabled()
  await app.tap('增加')
  await app.tap('增加')
  await expect(app.field('购买数量')).toHaveText('3')
})

test('an amount takes digits, one point and two decimals', async ({ app, page }) => {
  await app.open('RechargePage', {}, { user: true })
  const amount = app.top.getByPlaceholder('请输入充值金额')
  await amount.focus()
  // The letter, the second point and the third decimal are dropped in turn: 12, then 12.3, then
  // 12.34, with the final 5 ignored.
  await page.keyboard.type('1a2.3.45')
  await expect(amount).toHaveValue('12.34')
})

test('a tile folds and unfolds', async ({ app }) => {
  await openSpot(app, CLOUD_SEA)
  // The group starts unfolded: the first tap hides its three tickets and leaves 3 of 6 buttons,
  // the second brings back all 6.
  for (const tickets of [3, 6]) {
    await app.button('景区门票 (3)').tap()
    await expect(app.button('立即预定')).toHaveCount(tickets)
  }
})
