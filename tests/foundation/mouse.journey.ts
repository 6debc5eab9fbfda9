/*
 * Checks that gestures made for fingers also work with a mouse, on a wide viewport without touch.
 * Each test opens a screen, drags something by its middle and looks at what moved. Where the
 * dragged thing could also be clicked, the number of screens shows that letting go did not count
 * as a click.
 */
import type { Locator } from '@playwright/test'
import type { App } from '../support/App'
import { atRest } from '../support/fingers'
import { expect, test } from '../support/test'
import { CLOUD_SEA, openSpot } from '../support/tickets'
import { openBirthDate, wheels } from '../support/wheels'

test.use({ hasTouch: false, isMobile: false, viewport: { width: 1280, height: 800 } })

async function drag(app: App, what: Locator, across: number, down: number) {
  await atRest(app)
  // Hovering puts the pointer on the middle of the element, the same point from which the target
  // is reckoned. The eight steps give the page moves in between instead of one jump.
  await what.hover()
  const { x, y, width, height } = (await what.boundingBox())!
  const { mouse } = app.page
  await mouse.down()
  await mouse.move(x + width / 2 + across, y + height / 2 + down, { steps: 8 })
  await mouse.up()
}

test('a mouse drags the splash sideways', async ({ app }) => {
  await app.open('WelcomePage')
  await app.button('不同意').click()
  await drag(app, app.text('山水之间 自在游方'), -400, 0)

  await expect(app.text('住得舒心 吃得地道')).toBeInViewport({ ratio: 1 })
})

test('a mouse pulls a list down without opening the row that it holds', async ({ app, page }) => {
  await app.open('ScenicListPage')
  const row = app.top.getByRole('listitem').first()
  await row.waitFor()
  // The wait is set up before the drag, as a reply that came during the drag would otherwise be
  // missed.
  const refresh = page.waitForResponse((reply) => reply.request().method() === 'POST')
  await drag(app, row, 0, 75)
  await refresh
  // No transform means that the pulled list has gone back, so the real click below meets a row at
  // rest.
  await expect(app.top.locator('.van-pull-refresh__track')).toHaveCSS('transform', 'none')
  await expect(app.screens).toHaveCount(2)

  await row.click()
  await expect(app.screens).toHaveCount(3)
})

test('a mouse turns the carousel without opening the gallery', async ({ app }) => {
  await openSpot(app, CLOUD_SEA)
  await expect(app.text(/^1\/\d张$/)).toBeVisible()
  // Beyond the middle: on a busy machine the drag is too slow for a flick.
  await drag(app, app.top.locator('.page-view').first(), -400, 0)

  await expect(app.text(/^2\/\d张$/)).toBeVisible()
  await expect(app.screens).toHaveCount(2)
})

test('a mouse turns a wheel', async ({ app }) => {
  await openBirthDate(app, '1993-11-21')
  const year = wheels(app).first()
  const before = await year.innerText()
  await drag(app, year, 0, 110)

  await expect(year).not.toHaveText(before)
})
