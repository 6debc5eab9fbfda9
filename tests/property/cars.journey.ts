/*
 * Binds, unbinds and types number plates through the app's own screens. Each test opens a screen
 * as the ready user and enters plates on the on-screen keys. Mishaps are arranged with next before
 * the step that sends the request, and sent shows afterwards what the app asked for.
 */
import { next, sent } from '../../sandbox/kit/controls'
import type { App } from '../support/App'
import { atRest } from '../support/fingers'
import { expect, test } from '../support/test'

const open = (app: App, screen: string) => app.open(screen, { info: { Id: '9501', ImageList: [] } }, { user: true })
const cars = (app: App) => app.top.getByRole('listitem')

async function type(app: App, keys: string) {
  // Each character is a key of its own; exact keeps it from matching a button whose longer label
  // merely contains it.
  for (const name of keys) await app.top.getByRole('button', { name, exact: true }).tap()
}

test('a car is bound and unbound', async ({ app }) => {
  await open(app, 'ParkDetailsPage')
  await app.tap('绑定车辆')
  await app.tap('新增')
  await app.tap('提交')
  await expect(app.toast).toHaveText('请输入车牌号！')
  await type(app, '渝A88')
  await app.tap('提交')
  await expect(app.toast).toHaveText('车牌号格式不正确')
  // This adds to the rejected entry: 渝A88 and 8Z1 make 渝A888Z1.
  await type(app, '8Z1')
  // The car is bound but the reply is lost; it must show up in the list all the same.
  next('UserBindCar', { lose: true })
  await app.tap('提交')
  await expect(cars(app)).toHaveText(['渝A888Z1', '川E6L218', '川ED08316'])
  expect(sent('UserCarList')[2]).toMatchObject({
    isSass: true,
    MemberId: '',
    TradeId: '9501',
    PageIndex: 1,
    PageSize: 15,
  })

  next('UserUnBindCar', { refuse: '车辆在场，不能解绑' })
  await app.tap('解绑渝A888Z1')
  await expect(app.top.getByRole('heading')).toHaveText('渝A888Z1')
  await app.tap('解绑')
  await expect(app.toast).toHaveText('车辆在场，不能解绑')
  // Now the unbinding works and the next request for the list fails, yet the car must disappear.
  next('UserCarList', { drop: true })
  await app.tap('解绑渝A888Z1')
  await app.tap('解绑')
  await expect(cars(app)).toHaveText(['川E6L218', '川ED08316'])
})

test('every key counts once, also when two thumbs overlap', async ({ app, page }) => {
  await open(app, 'BindingCarPage')
  await app.button('川').press('Enter')
  await atRest(app)
  const thumbOn = async (name: string, id: number) => {
    const { x, y } = (await app.top.getByRole('button', { name, exact: true }).boundingBox())!
    return { x: x + 10, y: y + 10, id }
  }
  const [left, right] = [await thumbOn('E', 0), await thumbOn('9', 1)]
  // Two overlapping touches need raw events, sent here over the DevTools protocol, which
  // Playwright offers for Chromium only.
  const screen = await page.context().newCDPSession(page)
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [left] })
  // touchPoints names the fingers that are down, so the left thumb is listed again as the right
  // one lands; the empty list below lifts both.
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [left, right] })
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await type(app, '99')
  // E and 9 come from the thumbs and 99 from the taps, so a key lost or counted twice would change
  // the plate.
  await expect(app.field('车牌号')).toHaveText('川E999')
})
