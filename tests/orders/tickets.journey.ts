/*
 * Follows the tickets of one order through the gate, refunds and the check-in code with its time
 * limit. The sandbox's order is changed behind the open page, by the gate or by the test itself,
 * and the page has to act on the ticket the user means and then show its present state. Tests that
 * depend on time install the page's clock before opening the order, so that they can move it
 * forward.
 */
import { checkTicket } from '../../sandbox/gates'
import { next, sent } from '../../sandbox/kit/controls'
import { lapse } from '../../sandbox/kit/merchant'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'
import { answer, openDetails, openOrder, openOrders, orderNamed, readShownCode, UNPAID_TICKETS } from './support'

const TICKETS = '青溪竹海门票'

const ticket = (app: App, visitor: string) => app.top.getByRole('listitem').filter({ hasText: visitor })

test.use({ permissions: ['camera', 'microphone'] })

test('one ticket is checked in at the gate, and the other refunded', async ({ app, page }) => {
  const camera = await fakeCamera(page)
  await openOrder(app, orderNamed(TICKETS))
  await ticket(app, '林小满').getByRole('button', { name: '检票码' }).tap()
  checkTicket(await readShownCode(app, camera))

  // Reading the code left the details for the scanner, so the order is opened afresh from the
  // list.
  await openOrders(app)
  await openDetails(app, TICKETS)
  await expect(ticket(app, '林小满')).toContainText('已检')
  // The used ticket no longer offers 退票, so the tap below can only mean the other visitor's.
  await expect(ticket(app, '林小满').getByRole('button')).toHaveText(['检票码', '健康码'])
  await app.tap('退票')
  await answer(app, '是否确认退票？')
  await expect(app.toast).toHaveText('退款成功')

  await expect(app.button('点评').first()).toBeVisible()
  await openDetails(app, TICKETS)
  await expect(ticket(app, '周远山')).toContainText('已退')
  await expect(ticket(app, '周远山').getByRole('button')).toHaveCount(0)
})

test('a ticket that was used meanwhile is not refunded, and shows as it is now', async ({ app }) => {
  const order = orderNamed(TICKETS)
  await openOrder(app, order)
  // Changed after the page was loaded, so 退票 is still offered and the service has to refuse it.
  order.OrderDetailList[0]!.GetState = '2'
  await app.tap('退票')
  await answer(app, '是否确认退票？')
  await expect(app.toast).toHaveText('该门票已使用或已退票')
  await expect(ticket(app, '林小满')).toContainText('已检')
})

test('the ticket that the question names is refunded, although the tickets have changed places', async ({
  app,
  page,
}) => {
  const { OrderDetailList: tickets } = orderNamed(TICKETS)
  await page.clock.install()
  await openOrder(app, orderNamed(TICKETS))
  await ticket(app, '周远山').getByRole('button', { name: '退票' }).tap()
  await expect(app.top.getByRole('heading')).toHaveText('成人票 周远山')
  // Reverses the order's own array in place, so the next load brings the tickets in the new order
  // while the question is still open.
  tickets.reverse()
  await page.clock.fastForward('00:05:00')
  await comeBack(app)
  // The answer must wait until the list has changed places, or the test would prove nothing about
  // a refund by position.
  await expect(page.locator('.tickets li').first()).toContainText('周远山')
  await answer(app, '是否确认退票？')
  await expect(app.toast).toHaveText('退款成功')
  expect(tickets.map(({ Name, GetState }) => `${Name}${GetState}`)).toEqual(['周远山4', '林小满0'])
})

test('the check-in code runs out by the clock, and is renewed', async ({ app, page }) => {
  const code = app.top.getByAltText('二维码')
  await page.clock.install()
  await openOrder(app, orderNamed(TICKETS))
  await app.tap('检票码')
  const first = (await code.getAttribute('src'))!
  // As on a locked phone: time passes, and no timer ticks.
  await page.clock.fastForward(245_000)
  // The code lasts about five minutes: after 245 of 300 seconds some 55 remain, shown without
  // minutes. The next 60 go past the end.
  await expect(app.text(/还有\d\d秒$/)).toBeVisible()
  await page.clock.fastForward(60_000)
  await expect(app.text('二维码只能检1次,其有效时间还有已过期')).toBeVisible()

  // Without a reply the old picture stays, with a warning that it may no longer work. A refusal,
  // later on, takes the picture away.
  next('GetAutoCheckNo', { drop: true })
  await app.tap('刷新二维码')
  await expect(app.toast).toHaveText('请求失败')
  await expect(app.text('此码可能已失效，请再次刷新')).toBeVisible()
  await expect(code).toHaveAttribute('src', first)

  await app.tap('刷新二维码')
  await expect(app.text(/还有4分5\d秒$/)).toBeVisible()
  await expect(code).not.toHaveAttribute('src', first)

  next('GetAutoCheckNo', { refuse: '该门票已作废或已退票' })
  await app.tap('刷新二维码')
  await expect(app.text('该门票已作废或已退票')).toBeVisible()
  await expect(code).toHaveCount(0)
  // The first code, the dropped request, the renewal and the refusal make four; running out does
  // not ask for a code by itself.
  expect(sent('GetAutoCheckNo')).toHaveLength(4)
})

test('lapsed tickets are booked again at their scenic spot', async ({ app }) => {
  const order = orderNamed(UNPAID_TICKETS)
  // The order has to lapse before it is opened, as the page is given its state at that moment.
  lapse(order)
  await openOrder(app, order)
  await app.tap('继续预定')
  await expect(app.screens).toHaveCount(3)
  await expect(app.text(order.tradeInfo!.sm_ai_CompanyName!).first()).toBeVisible()
})
