/*
 * Covers what the app asks of the device: encrypted storage of the password, position, address
 * book and speech. Each test allows, withholds or replaces one browser ability and then checks
 * what the user sees. The password tests also read the browser's own storage, to compare it with
 * what was sent at login.
 */
import type { Page } from '@playwright/test'
import { next, sent } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import { payShownCode, tempOrders } from '../../sandbox/wallet/codes'
import { INSERT, openSosDialog, raise } from '../sos/support'
import { logIn, openMine } from '../support/account'
import type { App } from '../support/App'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'
import { shownCode } from '../wallet/support'

/** What a script, or a thief with the browser's files, finds under the password's key. */
const storedPassword = (page: Page) =>
  page.evaluate(async () => {
    const done = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)))
    const vault = await done(indexedDB.open('vault'))
    // The database is opened as it stands, so the app must have created the secrets store before,
    // or transaction throws. An absent password gives undefined, which the test without encryption
    // expects.
    const sealed = await done(vault.transaction('secrets').objectStore('secrets').get('password'))
    return sealed && { text: new TextDecoder().decode(sealed.data), extractable: sealed.cryptoKey.extractable }
  })

async function logInByHand(app: App) {
  await app.start()
  await openMine(app, '登录')
  await logIn(app)
  await expect(app.text('林***')).toBeVisible()
}

test('the password outlives a restart and is nowhere in the clear', async ({ app, page }) => {
  await logInByHand(app)
  await app.restart(true)
  // One login was made by hand and one by the restarted app, so the stored password must decrypt
  // to the same text.
  expect(sent('UserInfo/Login')).toMatchObject(Array(2).fill({ password: READY.password }))
  expect(await storedPassword(page)).toEqual({ text: expect.not.stringContaining(READY.password), extractable: false })
})

test('a browser that cannot encrypt logs in, and stores no password', async ({ app, page }) => {
  // Init scripts run before the page's own, so this has to be registered before the app starts.
  await page.addInitScript(() => Object.defineProperty(crypto, 'subtle', { value: undefined }))
  await logInByHand(app)
  expect(await storedPassword(page)).toBeUndefined()
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(READY.password)
})

test.describe('with the position allowed', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 28.875, longitude: 105.439 } })

  test('fixes follow the user with their address, or without it when the geocoder is down', async ({
    app,
    context,
  }) => {
    await openSosDialog(app)
    await expect(app.text(/^四川省泸州市江阳区/)).toBeVisible()

    // The failure is queued before the position moves, so that it meets the lookup for the new
    // fix. The text expected below has the longitude first and differs slightly from the raw fix,
    // which shows that the app converts coordinates.
    next('geocode/regeo', { status: 500 })
    await context.setGeolocation({ latitude: 39.908823, longitude: 116.39747 })
    await expect(app.text('116.403714, 39.910226')).toBeVisible()
  })
})

test('with the position refused nobody is left waiting', async ({ app, context }) => {
  await context.grantPermissions([])
  await openSosDialog(app)
  await expect(app.text('暂未获取到位置，仍可报警')).toBeVisible()
  await raise(app, '网络报警')
  await expect.poll(() => sent(INSERT)).toMatchObject([{ data: { sm_al_IsSosType: '0' } }])
})

test('a browser says that it has no address book', async ({ app }) => {
  await app.open('AddTheVisitorsPage', {}, { user: true })
  await app.tap('通讯录')
  await expect(app.toast).toHaveText('浏览器无法读取通讯录，请手动填写')
})

test('speech that never starts is shown instead', async ({ app, page }) => {
  // With speak doing nothing, no start event ever fires, and the app has to notice that by itself.
  await page.addInitScript(() => (speechSynthesis.speak = () => {}))
  await app.open('PaymentCodePage', {}, { user: true })
  await expect(shownCode(app)).toBeVisible()
  // The amount is in fen: 1250 / 100 is the 12.5 yuan of the toast.
  payShownCode(tempOrders[0]!.TempOrderId, 1250)
  await comeBack(app)
  await expect(app.toast).toHaveText('语音播报：付款12.5元')
})
