/*
 * Plays the purchase of a ticket from the order form to the paid, free or unsettled order, against
 * the sandbox's platform. openForm sets the price, opens the spot and books. A test then scripts
 * the platform's reply with next, or keeps it back with hold, and has to do so before the tap that
 * sends the request. The outcome is read from the screen, from the requests in sent and from
 * orders, where the newest stands first.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { spotOf } from '../../sandbox/scenic'
import { answer } from '../orders/support'
import type { App } from '../support/App'
import { expect, test } from '../support/test'
import { book, MOON_BAY, openSpot } from '../support/tickets'
import { payInWeChat } from '../support/wechat'

/** The order form of a ticket at this price. Answers the platform's ticket. */
async function openForm(app: App, fen?: number) {
  const ticket = spotOf(MOON_BAY).tickets[0]!
  // Set before the spot is opened, so that the form is built on this price. Left out, it is
  // undefined and the total is not known.
  ticket.SalesPrice = fen
  await openSpot(app, MOON_BAY)
  await book(app)
  return ticket
}

test('tapping on and on makes one order, and its payment leads to the offer to see it', async ({ app, page }) => {
  await openForm(app, 6000)
  const release = hold('UserOrder/UnifiedOrder')
  await app.tap('立即付款')
  // Clicks from within the page at each tick of the timer, until the button sits in an inert part
  // of the page.
  await app.button('立即付款').evaluate((button: HTMLElement) => {
    const tapping = setInterval(() => (button.closest('[inert]') ? clearInterval(tapping) : button.click()))
  })
  // With the screen's code 200 ms late, the clicks go on after the order has been answered.
  await page.route('**/PayPage-*.js', (route) => setTimeout(() => route.continue(), 200))
  release()

  await payInWeChat(app)
  await expect(app.text('是否立即查看订单!')).toBeVisible()
  expect(sent('UserOrder/UnifiedOrder')).toHaveLength(1)
  expect(orders[0]!.oi_OrderStatus).toBe('1')
})

test('a free order is settled at once, unless the platform refuses', async ({ app }) => {
  await openForm(app, 0)
  next('UserOrder/OrderPay', { refuse: '库存不足' })
  await app.tap('立即付款')
  await expect(app.toast).toHaveText('库存不足')
  await answer(app, '订单已生成，请先在“我的订单”中查看', '知道了')

  await app.tap('立即付款')
  await expect(app.text('是否立即查看订单!')).toBeVisible()
  expect(sent('UserOrder/OrderPay')[1]).toMatchObject({ pay_type: 64, orderNo: orders[0]!.oi_OrderID })
  expect(orders[0]!.oi_OrderStatus).toBe('1')
})

test('a total that is not known goes to the payment screen, and leaving that is no success', async ({ app }) => {
  const ticket = await openForm(app)
  // The platform now asks 6000 fen, shown as ￥60.0, while the open form still has no total.
  ticket.SalesPrice = 6000
  await app.tap('立即付款')
  await expect(app.text('￥60.0')).toBeVisible()
  await app.tap('返回')
  await expect(app.text('订单已生成，请先在“我的订单”中查看')).toBeVisible()
  expect(sent('UserOrder/OrderPay')).toEqual([])
})

test('a free order whose settling got no reply is found settled', async ({ app }) => {
  await openForm(app, 0)
  // The order is settled and just the reply is lost. The first look at it fails too, so the app
  // has to look again.
  next('UserOrder/OrderPay', { lose: true })
  next('UserOrder/Select', { drop: true })
  await app.tap('立即付款')
  await expect(app.text('预约成功')).toBeVisible()
  expect(sent('UserOrder/OrderPay')).toHaveLength(1)
})

test('an order that may have been made is looked for before another one is', async ({ app }) => {
  await openForm(app, 6000)
  next('UserOrder/UnifiedOrder', { lose: true })
  await app.tap('立即付款')
  await expect(app.text('订单可能已生成，请先在“我的订单”中查看')).toBeVisible()
  await expect(app.toast).toHaveCount(0)
  await app.tap('查看订单')
  await expect(app.top.getByRole('article').first()).toContainText(/成人票.*未支付/)
  await app.tap('返回')

  await app.tap('立即付款')
  await expect(app.text('支付金额')).toBeVisible()
})

test('an order whose payment screen does not come is pointed at, not made again', async ({ app, page }) => {
  await page.route('**/PayPage-*.js', (route) => route.abort())
  await openForm(app, 6000)
  await app.tap('立即付款')
  await expect(app.toast).toHaveText('页面加载失败，请重试')
  await expect(app.text('订单已生成，请先在“我的订单”中查看')).toBeVisible()
})
