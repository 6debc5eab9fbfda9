import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { READY } from '../../sandbox/kit/users'
import '../support/benchOrders'
import { expect, test } from '../support/test'
import { answerInWeChat, payInWeChat } from '../support/wechat'

test('tapping on and on makes one order, and its payment leads to the offer to see it', async ({ app, page }) => {
  await app.open('BookingBench', { price: '6000', amount: 6000 }, { user: true })
  const release = hold('UserOrder/UnifiedOrder')
  await app.tap('提交订单')
  await app.button('提交订单').evaluate((button: HTMLElement) => {
    const tapping = setInterval(() => (button.closest('[inert]') ? clearInterval(tapping) : button.click()))
  })
  await page.route('**/PayPage-*.js', (route) => setTimeout(() => route.continue(), 200))
  release()

  await payInWeChat(app)
  await expect(app.text('是否立即查看订单!')).toBeVisible()
  expect(sent('UserOrder/UnifiedOrder')).toHaveLength(1)
  expect(orders[0]!.oi_OrderStatus).toBe('1')
})

test('a free order is settled at once, unless the platform refuses', async ({ app }) => {
  await app.open('BookingBench', { price: '0', amount: 0 }, { user: true })
  next('UserOrder/OrderPay', { refuse: '库存不足' })
  await app.tap('提交订单')
  await expect(app.toast).toHaveText('库存不足')
  await expect(app.screens).toHaveCount(2)

  await app.tap('提交订单')
  await expect(app.text('是否立即查看订单!')).toBeVisible()
  expect(sent('UserOrder/OrderPay')[1]).toMatchObject({ pay_type: 64, orderNo: orders[0]!.oi_OrderID })
  expect(orders[0]!.oi_OrderStatus).toBe('1')
})

test('a total that is not known goes to the payment screen, and leaving that is no success', async ({ app }) => {
  await app.open('BookingBench', { price: '6000' }, { user: true })
  await app.tap('提交订单')
  await expect(app.text('￥60.0')).toBeVisible()
  await app.tap('返回')
  await expect(app.button('提交订单')).toBeVisible()
  expect(sent('UserOrder/OrderPay')).toEqual([])
})

test("WeChat's authorisation is exchanged for the user's open id", async ({ app }) => {
  await app.open('BookingBench')
  await app.tap('微信授权')
  await answerInWeChat(app, '取消')
  await expect(app.toast).toHaveText('未授权')
  await app.tap('微信授权')
  await answerInWeChat(app, '允许')
  await expect(app.toast).toHaveText(`open-${READY.id}`)
})
