/*
 * Checks the map page through its pins: where they sit, how they answer to fixes and fingers, and
 * what is left after closing. Further tests take away the script, the tiles, the coordinates or
 * the key, and expect the page to say so and stop waiting. expectWayWithoutMap holds the part that
 * must work without a map, the address, the coordinates and the choice of a navigation app. Routes
 * and request listeners are set before the page that loads the script is opened.
 */
import type { Page } from '@playwright/test'
import type { App } from '../support/App'
import { swipe } from '../support/fingers'
import { MAP_SCRIPT, pinFromMiddle } from '../support/map'
import { expect, test } from '../support/test'

const PLACE = { latitude: '28.87', longitude: '105.44', address: '泸州市江阳区滨江路二段16号' }

/**
 * Searched in the whole page and not in app.top, so that a map left behind by a closed page would
 * be found as well.
 */
const map = (app: App) => app.page.locator('.map-view .container > *')
const marker = (app: App, name: string) => app.top.getByRole('img', { name })

/**
 * Returns the array at once and goes on filling it, so call this before the app can ask and read
 * the result at the end.
 */
function mapRequests(page: Page) {
  const asked: string[] = []
  page.on('request', (request) => request.url().includes('/map/maps?') && asked.push(request.url()))
  return asked
}

async function expectWayWithoutMap(app: App, address: string) {
  await expect(app.text(address)).toBeVisible()
  await expect(app.text(/东经 105\.\d{5}°，北纬 28\.\d{5}°/)).toBeVisible()
  await app.tap('导航')
  await expect(app.text('请选择')).toBeVisible()
  await expect(app.button(/地图$/)).toHaveText(['高德地图', '腾讯地图', '百度地图'])
  // In a browser the choice ends in a hint, so this is as far as the way can be followed here.
  await app.tap('腾讯地图')
  await expect(app.toast).toHaveText('请在手机应用中使用腾讯地图导航')
}

test.describe('with the position allowed', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 28.875, longitude: 105.439, accuracy: 30 } })

  test('the map marks the place, follows the user, and is gone with its page', async ({ app, context }) => {
    await app.open('MapPage', PLACE)
    await expect(marker(app, '我的位置')).toBeVisible()
    await expect(app.top.getByRole('status')).toHaveCount(0)
    expect(await pinFromMiddle(app)).toBe('0, 0')

    const before = (await marker(app, '我的位置').boundingBox())!
    await context.setGeolocation({ latitude: 28.885, longitude: 105.439, accuracy: 400 })
    // Screen y grows downwards, so a move to the north gives a positive difference. 0.01 degrees
    // of latitude are about 1112 metres, or 139 pixels, and the precision of -1 accepts a
    // deviation of less than 5.
    const risen = async () => before.y - (await marker(app, '我的位置').boundingBox())!.y
    // A kilometre to the north, at eight metres a pixel.
    await expect.poll(risen).toBeCloseTo(139, -1)
    const accuracy = app.top.locator('[style*="aspect-ratio"]')
    // The accuracy is a radius: 400 metres make a ring 800 metres wide, which is 100 pixels at
    // this scale.
    await expect.poll(() => accuracy.evaluate((ring: HTMLElement) => ring.offsetWidth)).toBe(100)

    // The element is fetched while the map is open, as no locator could find it afterwards. A
    // parent of null shows that it was really taken out of the document.
    const drawn = (await map(app).elementHandle())!
    await app.tap('返回')
    await expect.poll(() => drawn.evaluate((it) => it.parentElement)).toBeNull()
  })

  test('fingers move the map and spread it', async ({ app }) => {
    await app.open('MapPage', PLACE)
    await expect(marker(app, '目的地')).toBeVisible()
    await swipe(app, [
      [100, 400],
      [140, 430],
    ])
    expect(await pinFromMiddle(app)).toBe('40, 30')
    // The fingers move from 40 to 80 pixels apart, which doubles the scale, and with it the
    // sideways distance of the pin from 40 to 80. The vertical value is left open.
    await swipe(
      app,
      [
        [160, 300],
        [140, 300],
      ],
      [
        [200, 300],
        [220, 300],
      ],
    )
    expect(await pinFromMiddle(app)).toMatch(/^80, /)
  })

  test('the home goes on getting fixes after the map has closed', async ({ app, context }) => {
    await app.start()
    await app.button(/翠岭云海风景区/).tap()
    await app.button('地图/周边').tap()
    await expect(app.button('导航')).toBeVisible()
    await app.tap('返回')
    await app.tap('返回')
    // With one layer left, the home is on its own again, so the offer for 成都市 below must come from
    // a position watch that outlived the map.
    await expect(app.page.locator('.layer')).toHaveCount(1)

    await context.setGeolocation({ longitude: 104.06, latitude: 30.66 })
    await expect(app.text('定位显示你在"成都市"')).toBeVisible()
  })
})

test('a second map needs no second script', async ({ app, page }) => {
  const asked = mapRequests(page)
  await app.open('ScenicDetailsPage', { id: '1001' })
  for (let visit = 0; visit < 2; visit++) {
    await app.button('地图/周边').tap()
    await expect(marker(app, '目的地')).toBeVisible()
    await app.tap('返回')
    // The next visit starts only when the old map is gone, so its pin belongs to a new map that
    // had to do with the script already loaded.
    await expect(map(app)).toHaveCount(0)
  }
  expect(asked).toHaveLength(1)
})

// Empty text, the word null and a negative longitude all count as no position. The map itself
// still appears, without a pin.
for (const [latitude, longitude] of [
  ['', ''],
  ['null', '105.44'],
  ['28.87', '-105.44'],
])
  test(`a place at "${latitude}", "${longitude}" is neither marked nor driven to`, async ({ app }) => {
    await app.open('MapPage', { ...PLACE, latitude, longitude })
    await expect(map(app)).toBeVisible()
    await expect(app.top.getByRole('status')).toHaveCount(0)
    await expect(app.text('该地点暂无位置信息')).toBeVisible()
    await expect(marker(app, '目的地')).toHaveCount(0)
    await app.tap('导航')
    await expect(app.toast).toHaveText('该地点暂无位置信息，无法导航')
    await expect(app.button('高德地图')).toHaveCount(0)
  })

test('without a connection the way is still offered, and a retry brings the map', async ({ app, page }) => {
  await page.route(MAP_SCRIPT, (route) => route.abort())
  await app.open('MapPage', PLACE)
  await expect(app.text('地图加载失败')).toBeVisible()
  await expectWayWithoutMap(app, PLACE.address)

  await page.unroute(MAP_SCRIPT)
  await app.tap('重试')
  await expect(marker(app, '目的地')).toBeVisible()
  // The tag of the failed attempt must not stay beside the new one.
  await expect(page.locator('script[src*="/map/maps"]')).toHaveCount(1)
})

test('neither a silent script nor missing tiles keep the user waiting', async ({ app, page }) => {
  await page.clock.install()
  // An empty script loads without an error and provides nothing, so only the passing of time can
  // end the wait.
  await page.route(MAP_SCRIPT, (route) => route.fulfill({ contentType: 'text/javascript', body: '' }))
  await app.open('MapPage', PLACE)
  await expect(app.text('地图加载中...')).toBeVisible()
  await page.clock.fastForward(10_000)

  await page.unroute(MAP_SCRIPT)
  await page.route('**/map/region.svg', (route) => route.abort())
  await app.tap('重试')
  // The map has to exist before the clock moves, so that the second wait is the one for the tiles.
  // When it runs out, the map that was begun is removed again.
  await expect(map(app)).toHaveCount(1)
  await page.clock.fastForward(10_000)
  await expect(app.text('地图加载失败')).toBeVisible()
  await expect(map(app)).toHaveCount(0)
})

test('a build without a key says so and asks the vendor for nothing', async ({ app, page }) => {
  const asked = mapRequests(page)
  await app.start()
  await app.button('搜目的地').tap()
  await app.fill({ 请输入搜索关键词: '云海' })
  await app.button('翠岭云海风景区').tap()
  await app.button('地图/周边').tap()
  await expect(app.text('当前版本未开通地图服务')).toBeVisible()
  await expectWayWithoutMap(app, '方山镇云峰路1号')
  expect(asked).toEqual([])
})
