import type { App } from '../support/App'
import { swipe } from '../support/fingers'
import { expect, test } from '../support/test'

const pictures = ['/images/splash1.svg', '/images/splash2.svg', '/sandbox/files/gone.jpg']

const swipeLeft = (app: App, y: number) =>
  swipe(app, [
    [320, y],
    [40, y],
  ])

test('the carousel opens the gallery at its picture, where a lost one shows the stand-in', async ({ app }) => {
  await app.open('PartsBench', { pictures })
  await swipeLeft(app, 100)
  await expect(app.text('2/3张')).toBeVisible()
  await app.top.getByAltText('第2张图片').first().tap()
  await expect(app.text('2 / 3')).toBeVisible()
  await expect(app.top.getByAltText('第2张图片')).toBeInViewport()

  await swipeLeft(app, 350)
  await expect(app.text('3 / 3')).toBeVisible()
  await expect(app.top.locator('img').last()).toHaveAttribute('src', '/images/error.jpg')
  await app.back()
  await app.button('查看大图').last().tap()
  await expect(app.text('3 / 3')).toBeVisible()
})

test('the gallery zooms by pinch and double tap, and closes by a tap', async ({ app, page }) => {
  await app.open('PhotpGalleryPage', { pictures, startIndex: 7 })
  await expect(app.text('1 / 3')).toBeVisible()
  const picture = app.top.locator('.van-image').first()
  await expect(picture.locator('.van-image__loading')).toHaveCount(0)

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
  await page.clock.install({ time: 0 })
  await page.clock.pauseAt(3600_000)
  await page.touchscreen.tap(180, 350)
  await page.touchscreen.tap(180, 350)
  await expect(picture).toHaveCSS('transform', 'none')
  await page.touchscreen.tap(180, 350)
  await page.clock.resume()
  await expect(app.screens).toHaveCount(1)
})

test('stars, stepper, amount and tile follow their rules', async ({ app, page }) => {
  await app.open('PartsBench', { pictures })
  await expect(app.field('请输入人数')).toBeFocused()

  const filled = app.top.getByRole('radiogroup').locator('.filled')
  await expect(filled).toHaveCount(3)
  for (const [star, stars] of [
    ['5星', 5],
    ['5星', 5],
    ['1星', 1],
    ['1星', 0],
  ] as const) {
    await app.top.getByRole('radio', { name: star }).tap()
    await expect(filled).toHaveCount(stars)
  }

  await expect(app.button('减少')).toBeDisabled()
  await app.tap('增加')
  await app.tap('增加')
  await expect(app.field('数量')).toHaveText('3')
  await expect(app.button('增加')).toBeDisabled()

  await app.field('金额').focus()
  await page.keyboard.type('1a2.3.45')
  await expect(app.field('金额')).toHaveValue('12.34')

  await app.tap('成人票')
  await expect(app.text('张数')).toHaveCount(0)
  await app.tap('成人票')
  await expect(app.field('数量')).toBeVisible()
})
