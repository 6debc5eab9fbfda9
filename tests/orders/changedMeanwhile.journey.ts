/*
 * Changes orders directly in the sandbox while the app still shows their old state, then acts on
 * what the screen offers. The app has to look the order up through 'UserOrder/Select' before it
 * pays, cancels, deletes or refunds, and its card or details must follow what it finds. Replies
 * set with `next` are used up in order, so they are set right before the step that sends the
 * request.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { confirmOrder, lapse, turnDown } from '../../sandbox/kit/merchant'
import { markPaid } from '../../sandbox/kit/orders'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { comeBack, pullDown } from '../support/fingers'
import { expect, test } from '../support/test'
import { expectPayPage } from '../support/wechat'
import {
  answer,
  card,
  cards,
  openDetails,
  openOrders,
  orderNamed,
  tapOnCard,
  PAID_FEES,
  PAID_PARCEL,
  PAID_STAY,
  PAID_TOUR,
  RUNNING_STAY,
  UNPAID_COACH,
  UNPAID_TICKETS,
} from './support'

const SELECT = 'UserOrder/Select'

// Every test starts on the loaded list, so a change made in its body is news to the app.
test.beforeEach(({ app }) => openOrders(app))

test('what was paid on another phone or turned down opens no payment, and its card follows', async ({ app }) => {
  for (const [name, act] of [
    [UNPAID_TICKETS, markPaid],
    [UNPAID_COACH, turnDown],
  ] as const) {
    // The card still shows the button for paying, and the change is found out only after the
    // question is answered.
    act(orderNamed(name))
    await tapOnCard(app, name, '立即支付')
    await answer(app, '是否立即支付该订单!')
    await expect(app.toast).toHaveText('订单状态已变更，无法支付')
    await expect(card(app, name).getByRole('button', { name: '立即支付' })).toHaveCount(0)
    await expect(card(app, name)).toBeVisible()
  }
})

test('cancelling does not delete an order that was paid on another phone', async ({ app }) => {
  markPaid(orderNamed(UNPAID_TICKETS))
  await tapOnCard(app, UNPAID_TICKETS, '取消订单')
  await answer(app, '是否取消该订单!')
  await expect(app.toast).toHaveText('订单状态已变更，无法取消')
  await expect(card(app, UNPAID_TICKETS)).toContainText('待确认')
  // The look comes before the deletion, so a paid order causes no delete request at all.
  expect(sent('UserOrder/DeleteStatus')).toEqual([])
})

test('an order is paid at what it costs now, and a look without a reply leaves its buttons', async ({ app }) => {
  for (const [button, question] of [
    ['取消订单', '是否取消该订单!'],
    ['立即支付', '是否立即支付该订单!'],
  ] as const) {
    // The lost look must leave the card as it is: the second round and the payment below use the
    // same card again.
    next(SELECT, { drop: true })
    await tapOnCard(app, UNPAID_TICKETS, button)
    await answer(app, question)
    await expect(app.toast).toHaveText('请求失败')
  }

  // The amount is in hundredths, so 28000 shows as 280.0. The card was loaded with the old price,
  // which must not reach the payment.
  orderNamed(UNPAID_TICKETS).oi_SellMoney = '28000'
  await tapOnCard(app, UNPAID_TICKETS, '立即支付')
  await answer(app, '是否立即支付该订单!')
  await expect(app.text('￥280.0')).toBeVisible()
})

test('cancelling what was cancelled on another phone says that it is gone', async ({ app }) => {
  orderNamed(UNPAID_TICKETS).oi_IsDelete = '1'
  await tapOnCard(app, UNPAID_TICKETS, '取消订单')
  await answer(app, '是否取消该订单!')
  await expect(app.toast).toHaveText('订单不存在')
  await expect(card(app, UNPAID_TICKETS)).toHaveCount(0)
})

test('deleting an order that looks unpaid spares it when it was paid on another phone', async ({ app }) => {
  // The order is made to look unpaid and the list opened again, so that the details offer to
  // delete it. Only then is it paid.
  const order = Object.assign(orderNamed(PAID_TOUR), { oi_OrderStatus: '0' })
  await openOrders(app)
  await openDetails(app, PAID_TOUR)
  markPaid(order)
  await app.tap('更多')
  await app.tap('删除')
  await answer(app, '是否删除该订单!')
  await expect(app.toast).toHaveText('订单状态已变更，无法删除')
  await expect(app.button('退款')).toBeVisible()
  expect(sent('UserOrder/DeleteStatus')).toEqual([])
})

test('an order that is paid while the sheet to delete it stands open is spared', async ({ app, page }) => {
  const order = Object.assign(orderNamed(PAID_TOUR), { oi_OrderStatus: '0' })
  // Installed before the list and details open, so that the later jump in time reaches their
  // timers.
  await page.clock.install()
  await openOrders(app)
  await openDetails(app, PAID_TOUR)
  await app.tap('更多')
  await expect(app.button('删除')).toBeVisible()
  markPaid(order)
  // After five minutes away the return makes the details look again. The page beneath turns to
  // paid while the sheet keeps its delete button, and that button must still be checked.
  await page.clock.fastForward('00:05:00')
  await comeBack(app)
  await expect(page.getByText('商户正在确认订单, 请稍等')).toBeVisible()
  await app.tap('删除')
  await answer(app, '是否删除该订单!')
  await expect(app.toast).toHaveText('订单状态已变更，无法删除')
  expect(sent('UserOrder/DeleteStatus')).toEqual([])
})

test('a refund after the merchant has confirmed is refused, and the card follows', async ({ app }) => {
  confirmOrder(orderNamed(PAID_STAY))
  await tapOnCard(app, PAID_STAY, '退款')
  await answer(app, '是否退款该订单!')
  await expect(app.toast).toHaveText('商户已确认订单，请联系商户退款')
  await expect(card(app, PAID_STAY)).toContainText('已确认')
})

test('details show that the merchant has turned the order down, and so does the list after them', async ({ app }) => {
  await openDetails(app, PAID_TOUR)
  // The details were loaded as paid, so 退款 is still on offer although the merchant has already
  // refused.
  turnDown(orderNamed(PAID_TOUR))
  await app.tap('退款')
  await answer(app, '是否确认退款!')
  await expect(app.toast).toHaveText('商户已拒绝该订单，款项将原路退回')
  await expect(app.text('请您的订单已失效, 您可以重新预定')).toBeVisible()
  await expect(app.button('退款')).toHaveCount(0)
  await app.back()
  await expect(card(app, PAID_TOUR)).toContainText('已拒绝')
})

test('details look again when the payment screen is left', async ({ app }) => {
  await openDetails(app, UNPAID_COACH)
  await app.tap('立即支付')
  await answer(app, '是否立即支付该订单!')
  await expectPayPage(app)
  // The order lapses while the payment screen covers the details, so going back has to make them
  // look again.
  lapse(orderNamed(UNPAID_COACH))
  await app.tap('返回')
  await expect(app.text('您的订单已失效, 您可以重新预定')).toBeVisible()
})

test('details show what the gate or the front desk has done with their code', async ({ app }) => {
  await openDetails(app, '青溪竹海门票')
  await app.tap('检票码')
  await expect(app.top.getByAltText('二维码')).toBeVisible()
  // The ticket is checked at the gate while its code is open, and closing the code is what brings
  // the new state.
  playOtherSide()
  await app.tap('关闭')
  await expect(app.text('已检')).toBeVisible()
  await app.tap('返回')

  await openDetails(app, PAID_STAY)
  await app.tap('到店码:')
  orderNamed(PAID_STAY).OrderDetailList[0]!.GetState = '1'
  await app.tap('关闭')
  await expect(app.button('续住')).toBeVisible()
})

test('details outlast a lost reply, and close when their order is gone', async ({ app }) => {
  await openDetails(app, PAID_FEES)
  // The new price serves as a trace: 12345 turns into 123.45 on the screen only if the details
  // looked again after the lost refund.
  orderNamed(PAID_FEES).OrderDetailList[0]!.Price = '12345'
  next('UserOrder/ApplayRefund', { drop: true })
  await app.tap('退款')
  await answer(app, '是否确认退款!')
  await expect(app.toast).toHaveText('请求失败')
  await expect(app.text('123.45元')).toBeVisible()

  await app.tap('退款')
  // Deleted after the question was opened and before it is answered, so the look that follows the
  // answer finds nothing and the details close.
  orderNamed(PAID_FEES).oi_IsDelete = '1'
  await answer(app, '是否确认退款!')
  await expect(app.toast).toHaveText('订单不存在')
  await expect(cards(app).first()).toBeVisible()
  await expect(card(app, PAID_FEES)).toHaveCount(0)
})

test('a change whose reply was lost is looked up, and counts', async ({ app }) => {
  test.slow()
  for (const [name, path, button, question, yes] of [
    [PAID_FEES, 'UserOrder/ApplayRefund', '退款', '是否确认退款!', '确定'],
    ['青溪竹海门票', 'UserOrder/ApplayRefund', '退票', '是否确认退票？', '确定'],
    [PAID_PARCEL, 'UserOrder/SureProduct', '确认收货', '是否确认收货!', '确定'],
    [RUNNING_STAY, 'HotelApi/ApplayBackRoom', '退房', '是否立即退房?', '立即退房'],
  ] as const) {
    await openDetails(app, name)
    // The change takes effect and only its reply is lost. The app must look the order up and
    // report success instead of asking the user to try again.
    next(path, { lose: true })
    await app.tap(button)
    await answer(app, question, yes)
    await expect(app.toast).toHaveText('提交成功')
    // The details close after each change, which puts the next round back on the list.
    await expect(app.text(/订单详情$/)).toBeHidden()
  }

  next('UserOrder/DeleteStatus', { lose: true })
  await tapOnCard(app, UNPAID_COACH, '取消订单')
  await answer(app, '是否取消该订单!')
  await expect(app.toast).toHaveText('提交成功')
  await expect(card(app, UNPAID_COACH)).toHaveCount(0)
})

test('a deletion whose reply was lost counts, also where the service lists the order no more', async ({ app }) => {
  next('UserOrder/DeleteStatus', { lose: true })
  // The empty settings let the first look, before the deletion, pass as usual. The second look,
  // after the lost reply, gets the empty list and must count as deleted. Without this line the
  // first look would find no order and nothing would be cancelled.
  next(SELECT, {})
  next(SELECT, { body: '{"resultcode":"200","data":[]}' })
  await tapOnCard(app, UNPAID_TICKETS, '取消订单')
  await answer(app, '是否取消该订单!')
  await expect(app.toast).toHaveText('提交成功')
})

test('without a network a guest opens the arrival code again and again', async ({ app }) => {
  for (let time = 0; time < 2; time++) {
    await openDetails(app, PAID_STAY)
    await app.tap('到店码:')
    // One lost look is for closing the code and one for the return to the list. The second round
    // shows that neither failure leaves the card or the details unusable.
    for (const path of [SELECT, SELECT]) next(path, { drop: true })
    // The wait begins before the tap, since the request can fail at once.
    const failed = app.page.waitForEvent('requestfailed')
    await app.tap('关闭')
    await failed
    await app.tap('返回')
    await expect(card(app, PAID_STAY)).not.toContainText('订单状态')
  }
})

test('each screen beneath a payment looks once, when it is seen again', async ({ app }) => {
  await openDetails(app, UNPAID_COACH)
  await app.tap('立即支付')
  await answer(app, '是否立即支付该订单!')
  await expectPayPage(app)
  const pages = () => sent(SELECT).map(({ page }) => page)
  // Pages asked for so far, by the list and the details alike. If this were [1, 2, 1], the end
  // would expect [1, 1, 2]: one look by the details, then each page of the list once.
  const before = pages()
  const pagesSince = () => pages().slice(before.length)
  await app.tap('返回')
  await expect(app.text(/订单详情$/)).toBeVisible()
  // The list lies beneath the details and is not yet seen, so it must not have looked.
  await expect.poll(pagesSince).toEqual([1])
  await app.tap('返回')
  await expect(card(app, UNPAID_COACH)).toContainText('取消订单')
  // A second page has come where the first looked short until its cards were measured.
  await expect.poll(pagesSince).toEqual([1, ...new Set(before)])
})

test('an order that is not found stays open, and the list looks whether it is still there', async ({ app }) => {
  await openDetails(app, PAID_STAY)
  await app.tap('到店码:')
  // The order is merely missing from this one answer and still exists, so the details have to stay
  // open.
  next(SELECT, { body: '{"resultcode":"200","data":[]}' })
  const looked = app.page.waitForEvent('requestfinished', (request) => request.url().endsWith(SELECT))
  await app.tap('关闭')
  await looked
  await expect(app.text('房型信息')).toBeVisible()
  // Now it is really gone, and the list finds that out when it is seen again.
  orderNamed(PAID_STAY).oi_IsDelete = '1'
  await app.tap('返回')
  await expect(card(app, PAID_STAY)).toHaveCount(0)
})

test('an unpaid order that is not found outlasts a pull, but is not offered once more after it was cancelled', async ({
  app,
}) => {
  const gone = { body: '{"resultcode":"200","data":[]}' }
  await openDetails(app, UNPAID_COACH)
  next(SELECT, gone)
  await pullDown(app)
  await app.tap('立即支付')
  // Both looks after the answer must come back empty, because the sandbox still has the order and
  // a plain look would find it.
  for (const path of [SELECT, SELECT]) next(path, gone)
  await answer(app, '是否立即支付该订单!')
  await expect(app.toast).toHaveText('订单不存在')
  await expect(cards(app).first()).toBeVisible()
})

test('a late look that finds no order takes no question from under the finger', async ({ app }) => {
  await openDetails(app, UNPAID_COACH)
  await app.tap('立即支付')
  await answer(app, '是否立即支付该订单!')
  await expectPayPage(app)
  // The look caused by the return is held until the next question is open, and then finds no
  // order. Closing the details at that moment would take the question away with them.
  const release = hold(SELECT, { body: '{"resultcode":"200","data":[]}' })
  const looked = app.page.waitForEvent('requestfinished', (request) => request.url().endsWith(SELECT))
  await app.tap('返回')
  await app.tap('立即支付')
  await expect(app.text('是否立即支付该订单!')).toBeVisible()
  release()
  await looked
  await answer(app, '是否立即支付该订单!')
  await expectPayPage(app)
})

test('what happened to an order reaches the list although its details were left before they knew', async ({ app }) => {
  await openDetails(app, PAID_STAY)
  await app.tap('到店码:')
  confirmOrder(orderNamed(PAID_STAY))
  // The details are left while their look is still held. The card changes before `release` is
  // called, so the list must have looked for itself.
  const release = hold(SELECT)
  await app.tap('关闭')
  await app.tap('返回')
  await expect(card(app, PAID_STAY)).toContainText('已确认')
  release()
})
