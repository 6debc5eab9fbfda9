/*
 * Tries the payment screen on an order that the sandbox holds as unpaid. openUnpaid puts the order
 * at the head of the sandbox's list and opens the screen on it; the tests then answer in the
 * played WeChat, or script the platform's replies to OrderPay and Select. The screen's result is
 * the verdict: true once the order is paid, undefined when it is left unpaid.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { anOrder, markPaid, orders } from '../../sandbox/kit/orders'
import { ok } from '../../sandbox/kit/route'
import type { App } from '../support/App'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'
import { answerInWeChat, payInWeChat, weChat } from '../support/wechat'

/**
 * What is in asShown changes the screen's copy alone, and the sandbox keeps the order as it was
 * made. The order itself is returned, so a test can watch its status change.
 */
async function openUnpaid(app: App, oi_SellMoney = '1250', asShown = {}) {
  const order = anOrder({ oi_SellMoney })
  orders.unshift(order)
  await app.open('PayPage', { order: { ...order, ...asShown } }, { user: true })
  return order
}

// Each row has the pay types that OrderPay is to receive. There are four tries: cancelled, failed,
// left and paid. WeChat pay asks for parameters each time, hence '8' four times, and the mini
// program never does.
for (const [way, payTypes] of [
  ['微信小程序', []],
  ['微信支付', ['8', '8', '8', '8']],
] as const)
  test(`${way}: cancelled, failed and left, the order stays unpaid until it is paid`, async ({ app }) => {
    const order = await openUnpaid(app)
    await expect(app.text('￥12.5')).toBeVisible()
    await expect(app.radio('微信小程序')).toBeChecked()
    await app.tap(way)

    for (const outcome of ['取消', '模拟支付失败'] as const) {
      await app.tap('立即支付')
      await answerInWeChat(app, outcome)
    }
    await app.tap('立即支付')
    await expect(weChat(app).getByText('￥12.50')).toBeVisible()
    await app.back()
    await expect(app.text('支付金额')).toBeVisible()
    expect(order.oi_OrderStatus).toBe('0')

    await payInWeChat(app)
    expect(await app.result()).toBe(true)
    expect(order.oi_OrderStatus).toBe('1')
    expect(sent('UserOrder/OrderPay').map(({ pay_type }) => pay_type)).toEqual(payTypes)
  })

for (const [when, act] of [
  ['as the app comes back', comeBack],
  ['before the screen is left', (app: App) => app.tap('返回')],
  ['before it is tried again', (app: App) => app.tap('立即支付')],
] as const)
  test(`a payment of which WeChat said nothing is found ${when}`, async ({ app }) => {
    const order = await openUnpaid(app)
    await app.tap('立即支付')
    await answerInWeChat(app, '取消')
    await expect(app.text('支付金额')).toBeVisible()
    // Paid only after WeChat has told of a cancel, so nothing but a fresh reading of the order can
    // show it.
    markPaid(order)
    await act(app)
    await expect(app.toast).toHaveText('支付成功')
    expect(await app.result()).toBe(true)
  })

test('when the order cannot be read again, the screen is left as unpaid', async ({ app }) => {
  await openUnpaid(app)
  await app.tap('立即支付')
  await answerInWeChat(app, '取消')
  // Refuses the one reading of the order that this test expects. Without an answer the screen must
  // not claim a payment.
  next('UserOrder/Select', { refuse: '系统繁忙' })
  await app.tap('返回')
  expect(await app.result()).toBeUndefined()
  expect(sent('UserOrder/Select')).toHaveLength(1)
})

test('another order that is paid does not pass for this one', async ({ app }) => {
  await openUnpaid(app, '1250', { oi_ID: '' })
  // The reply lists a different order that is paid. A paid status alone is not enough, since the
  // order has to be this one.
  next('UserOrder/Select', { body: JSON.stringify(ok([anOrder({ oi_OrderStatus: '1' })])) })
  await app.tap('立即支付')
  await answerInWeChat(app, '取消')
  await app.tap('返回')
  expect(await app.result()).toBeUndefined()
})

test('an amount of zero is settled without WeChat, once', async ({ app }) => {
  const order = await openUnpaid(app, '0.00')
  // The reply is held back until both clicks are made, so the second falls while the settling is
  // under way.
  const release = hold('UserOrder/OrderPay')
  await app.button('立即支付').dblclick()
  release()

  await expect(app.toast).toHaveText('支付成功')
  expect(await app.result()).toBe(true)
  expect(order.oi_OrderStatus).toBe('1')
  // The array must match in length too, so this also proves that there was one request.
  expect(sent('UserOrder/OrderPay')).toMatchObject([{ pay_type: '65536', order_id: order.oi_ID, DataType: '2' }])
})

test('an amount of zero whose settling got no reply is found settled', async ({ app }) => {
  await openUnpaid(app, '0.00')
  next('UserOrder/OrderPay', { lose: true })
  await app.tap('立即支付')
  expect(await app.result()).toBe(true)
})

test('an amount that is not known is not free', async ({ app }) => {
  // The screen gets no usable amount, while the platform still has 1250. No OrderPay at the end
  // means that it was not settled as free.
  await openUnpaid(app, '1250', { oi_SellMoney: 'null' })
  await expect(app.text(/^￥$/)).toBeVisible()
  await payInWeChat(app)
  expect(sent('UserOrder/OrderPay')).toEqual([])
})

test('without parameters for WeChat the user is told, and the next try works', async ({ app }) => {
  await openUnpaid(app)
  await app.tap('微信支付')
  for (const [mishap, text] of [
    [{ refuse: '商户暂停收款' }, '商户暂停收款'],
    [{ drop: true }, '请求失败'],
    [{ body: '{"resultcode":"200"}' }, '获取支付信息失败，请重试'],
  ] as const) {
    next('UserOrder/OrderPay', mishap)
    await app.tap('立即支付')
    await expect(app.toast).toHaveText(text)
  }
  await payInWeChat(app)
})

test('only the page that plays WeChat is believed', async ({ app, page }) => {
  await openUnpaid(app)
  await app.tap('立即支付')
  await expect(weChat(app).getByText('成人票')).toBeVisible()
  // Posted by the app's own page, this looks like a success. The cancel that follows has to be
  // what counts.
  await page.evaluate(() => postMessage({ errCode: 0, extMsg: '200' }, '*'))
  await answerInWeChat(app, '取消')
  await app.tap('返回')
  expect(await app.result()).toBeUndefined()
})
