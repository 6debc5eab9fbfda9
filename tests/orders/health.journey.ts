/*
 * Checks which health code a guest at a hotel gets to see, and that none appears where the answer
 * is missing or unclear. A tap first asks HealthConfig/GetModel and, if that allows it, ValCode,
 * whose colour decides paint and wording of the code. Colours are set in `healthColours` by
 * certificate number, and the requests counted through `sent` show how far a tap got.
 */
import { setTimeout as sleep } from 'node:timers/promises'
import { healthColours } from '../../sandbox/health'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { expect, test } from '../support/test'
import { openOrder, orderNamed, readShownCode, RUNNING_STAY } from './support'

const code = (app: App) => app.page.getByAltText('二维码')

/**
 * The picture is an SVG inside the `src` itself, in URL encoding, so the paint is searched for in
 * that form: fill="#4CAF50" becomes fill%3D%22%234CAF50%22.
 */
async function expectCode(app: App, paint: string, state: string) {
  await expect(code(app)).toHaveAttribute('src', new RegExp(encodeURIComponent(`fill="${paint}"`)))
  await expect(app.top.locator('[aria-current=true]')).toHaveText(state)
}

test.describe('at the front desk', () => {
  test.use({ permissions: ['camera', 'microphone'] })

  test('a green code is shown, and scans as the order', async ({ app, page }) => {
    // The foreign order number ends up in the code's text, after the order's own number and a
    // hyphen.
    const order = Object.assign(orderNamed(RUNNING_STAY), { out_order_id: 'JD77' })
    order.OrderDetailList[0]!.UserId = '30002'
    const camera = await fakeCamera(page)
    await openOrder(app, order)
    await app.tap('健康码')
    await expectCode(app, '#4CAF50', '正常')
    expect(sent('ValCode')).toMatchObject([
      { Name: '林小满', User_Id: '30002', Location: { City: '泸州市', Street: '', Address: '滨江路三段52号' } },
    ])

    // The code is read back from the screen, which proves its content and not just its colour.
    expect(await readShownCode(app, camera)).toBe(`${order.oi_OrderID}-JD77`)
  })
})

test('every person has a colour of their own, and no tap gets in between', async ({ app }) => {
  const order = orderNamed(RUNNING_STAY)
  // Without these data there is no address to send, and the request must still go out, with nulls
  // in the location.
  delete order.tradeInfo
  // Red is set for the first guest alone. The companion comes out as 居家隔离, so a mix-up of the two
  // would show.
  healthColours[order.OrderDetailList[0]!.CertNo!] = 'red'
  await openOrder(app, order)
  // Holds the reply back, so that the request and the loading sign can be looked at before any
  // code appears.
  const release = hold('ValCode')
  await app.top.getByRole('region', { name: '同来人' }).getByRole('button').tap()
  await expect.poll(() => sent('ValCode')).toMatchObject([{ Name: '周远山', User_Id: READY.id }])
  expect(Object.values(sent('ValCode')[0]!.Location)).toEqual([null, null, null, '', null, null, null])
  await expect(app.loading).toBeVisible()
  release()
  await expectCode(app, '#FF9800', '居家隔离')

  // Like the back key, a tap beside a dialog is ignored until it can have been read.
  await sleep(500)
  // A point near the corner lies beside the dialog, and a tap there closes it.
  await app.top.tap({ position: { x: 20, y: 20 } })
  await expect(code(app)).toHaveCount(0)
  await app.tap('健康码')
  await expectCode(app, '#F44336', '集中隔离')
  await app.back()
  await expect(code(app)).toHaveCount(0)
})

test('without a clear answer no code is shown', async ({ app }) => {
  const order = orderNamed(RUNNING_STAY)
  await openOrder(app, order)
  for (const [path, mishap, message] of [
    ['HealthConfig/GetModel', { refuse: '商户未开通' }, '商户未开通'],
    ['ValCode', { status: 500 }, '请求失败'],
    ['ValCode', { refuse: '查询失败' }, '查询失败'],
  ] as const) {
    // Each mishap spoils one request. The first stops the app before ValCode, so these three
    // rounds send ValCode only twice.
    next(path, mishap)
    await app.tap('健康码')
    await expect(app.toast).toHaveText(message)
  }

  // With a capital letter this is not a colour the app knows, so an answer arrives and still no
  // code may be shown.
  healthColours[order.OrderDetailList[0]!.CertNo!] = 'Green'
  await app.tap('健康码')
  // Waiting for the request and then for the end of loading keeps the check for no code from
  // passing before the answer has come.
  await expect.poll(() => sent('ValCode')).toHaveLength(3)
  await expect(app.loading).toHaveCount(0)
  await expect(code(app)).toHaveCount(0)
  order.oi_AgentInfoID = '8001'
  await openOrder(app, order)
  await app.tap('健康码')
  // Fifth time: three mishaps, the unknown colour and this tap. ValCode stays at three, so for
  // this agency the app stops after the configuration.
  await expect.poll(() => sent('HealthConfig/GetModel')).toHaveLength(5)
  await expect(app.loading).toHaveCount(0)
  expect(sent('ValCode')).toHaveLength(3)
  await expect(code(app)).toHaveCount(0)
})
