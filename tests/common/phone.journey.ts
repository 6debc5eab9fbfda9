import type { Page } from '@playwright/test'
import { next } from '../../sandbox/kit/controls'
import { expect, test } from '../support/test'

const shown = (page: Page) => page.locator('output')

/** What a script, or a thief with the browser's files, finds under the password's key. */
const storedPassword = (page: Page) =>
  page.evaluate(async () => {
    const done = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)))
    const vault = await done(indexedDB.open('vault'))
    const sealed = await done(vault.transaction('secrets').objectStore('secrets').get('password'))
    return sealed && { text: new TextDecoder().decode(sealed.data), extractable: sealed.cryptoKey.extractable }
  })

test('a secret outlives a restart and is nowhere in the clear', async ({ app, page }) => {
  await app.open('PhonePage')
  await app.tap('保存口令')
  await expect(shown(page)).toHaveText('"翠岭-secret"')

  await app.open('PhonePage')
  await app.tap('读取口令')
  await expect(shown(page)).toHaveText('"翠岭-secret"')
  expect(await storedPassword(page)).toEqual({ text: expect.not.stringContaining('secret'), extractable: false })
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('secret')
})

test('a browser that cannot encrypt stores no secret', async ({ app, page }) => {
  await page.addInitScript(() => Object.defineProperty(crypto, 'subtle', { value: undefined }))
  await app.open('PhonePage')
  await app.tap('保存口令')
  await expect(shown(page)).toHaveText('""')
  expect(await storedPassword(page)).toBeUndefined()
})

test.describe('with the position allowed', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 28.875, longitude: 105.439 } })

  test('fixes follow the user, on the Chinese map and with their address', async ({ app, page, context }) => {
    await app.open('PhonePage')
    await app.tap('定位权限')
    await expect(shown(page)).toHaveText('true')
    await app.tap('持续定位')
    await expect(shown(page)).toContainText('"address":"四川省泸州市江阳区')
    await expect(shown(page)).toContainText('"ContryID":"510502"')

    await context.setGeolocation({ latitude: 39.908823, longitude: 116.39747 })
    await expect(shown(page)).toContainText('"longitude":"116.403714","latitude":"39.910226"')
    await expect(shown(page)).toContainText('"City":"北京市"')
  })

  test('one fix comes although the geocoder is down', async ({ app, page }) => {
    next('geocode/regeo', { status: 500 })
    await app.open('PhonePage')
    await app.tap('定位一次')
    await expect(shown(page)).toContainText('"longitude":"105.44')
    await expect(shown(page)).not.toContainText('address')
  })
})

test.describe('with the position refused', () => {
  test.use({ permissions: [] })

  test('nobody is left waiting', async ({ app, page }) => {
    await app.open('PhonePage')
    await app.tap('定位权限')
    await expect(shown(page)).toHaveText('false')
    await app.tap('定位一次')
    await expect(shown(page)).toHaveText('none')
  })
})

test.describe('in a desktop browser', () => {
  test.use({ userAgent: 'Mozilla/5.0 (X11; Linux x86_64)' })

  test('what only a phone can do says so', async ({ app }) => {
    await app.open('PhonePage')
    for (const [action, text] of Object.entries({
      拨打电话: '请用手机拨打 08303190000',
      导航: '请在手机应用中使用高德地图导航',
      通讯录: '浏览器无法读取通讯录，请手动填写',
    })) {
      await app.tap(action)
      await expect(app.toast).toHaveText(text)
    }
  })

  test('speech that never starts is shown instead', async ({ app, page }) => {
    await page.addInitScript(() => (speechSynthesis.speak = () => {}))
    await app.open('PhonePage')
    await app.tap('播报')
    await expect(app.toast).toHaveText('语音播报：收款12元')
  })
})
