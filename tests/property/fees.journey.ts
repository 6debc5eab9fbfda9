/*
 * Follows property bills from the choice of a house to their payment. A form picks compound,
 * building and house in three rows, its submit button lists the bills of that house, and a bill is
 * paid through WeChat or, if it is free, on the payment screen itself. hold and next must be set
 * before the step that sends the request they disturb. What reached the service is then read from
 * sent and from the sandbox's list of orders, where the newest stands first.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { markPaid, orders } from '../../sandbox/kit/orders'
import { answer, expectReviewOnceFulfilled, openDetails } from '../orders/support'
import type { App } from '../support/App'
import { expect, test } from '../support/test'
import { payInWeChat } from '../support/wechat'
import { cards, COMPANY, openAtCompany } from './support'

const HOUSES = 'Api/HouseList'
const BILLS = 'Api/GetOrderList'

/**
 * Given an array, toHaveText wants as many rows as names, in the same order and each with its full
 * text.
 */
const expectChoice = (app: App, ...names: string[]) => expect(app.top.locator('.form-row .value')).toHaveText(names)

async function openFees(app: App) {
  await openAtCompany(app, 'PayFeesPage')
  // Waiting until all three rows are filled keeps the next step of a test from meeting a list that
  // is still loading.
  await expectChoice(app, '翠岭花园', '1栋', '1单元101')
}

async function choose(app: App, row: string, name: string) {
  await app.button(row).tap()
  await app.top.getByRole('button', { name, exact: true }).tap()
  // Two screens are left once the list of names has closed, so the next tap lands on the form.
  await expect(app.screens).toHaveCount(2)
}

const expectAllClosed = (app: App) => expect(app.screens).toHaveCount(1)

test('a late reply brings no stranger’s house; the right bill is paid and found in the orders', async ({
  app,
  page,
}) => {
  await openFees(app)
  // Holds back one reply: the houses of 2栋 wait, while those of 3栋, asked for later, come through.
  const release = hold(HOUSES)
  await choose(app, '选择楼栋', '2栋')
  await expectChoice(app, '翠岭花园', '2栋', '获取数据中...')
  await app.tap('提交')
  await expect(app.toast).toHaveText('请选择房屋！')
  await choose(app, '选择楼栋', '3栋')
  await choose(app, '1单元101', '1单元102')
  // Listens before the release, as the request could otherwise finish before anyone waits for it.
  const arrived = page.waitForEvent('requestfinished', (request) => request.url().endsWith(HOUSES))
  release()
  await arrived
  // This proves something only after the late reply is in: the houses of 2栋 have arrived and must
  // not replace the choice.
  await expectChoice(app, '翠岭花园', '3栋', '1单元102')

  await app.tap('提交')
  await expect(app.text('翠岭花园 3栋 1单元102')).toBeVisible()
  await expect(cards(app)).toHaveText([/总金额￥226\.50.*未支付.*物业管理费\s*￥198\.00\s*公摊水电费\s*￥20\.50/])
  await app.tap('支付')
  await payInWeChat(app)
  await expectAllClosed(app)
  // Compares the whole list, so it also shows that one tap on pay made exactly one order.
  expect(sent('UnifiedOrder')).toEqual([
    { storeId: '9001', houseId: '9001-1-3-2', saasOrderId: '9001-1-3-2-1', token: expect.any(String), Token: '' },
  ])

  await app.open('OrderPage', {}, { user: true })
  await openDetails(app, COMPANY.Name)
  await expect(app.text('198.00元')).toBeVisible()
  await expectReviewOnceFulfilled(app)
})

test('a bill that was paid while WeChat gave no answer cannot be paid again', async ({ app }) => {
  await openFees(app)
  await app.tap('提交')
  await app.tap('支付')
  await expect(app.text('支付金额')).toBeVisible()
  // Coming back from the payment screen fetches the bills again. When that fails, the two known
  // bills must stay in view.
  next(BILLS, { refuse: '系统繁忙' })
  await app.back()
  await expect(app.toast).toHaveText('系统繁忙')
  await expect(cards(app)).toHaveCount(2)

  await app.tap('支付')
  await app.tap('立即支付')
  await expect(app.top.locator('iframe')).toBeVisible()
  await app.back()
  await expect(app.text('支付金额')).toBeVisible()
  // Not even the payment screen's last look tells of it.
  next('UserOrder/Select', { refuse: '系统繁忙' })
  // The second attempt has made a second order, which stands first in the list; the first attempt
  // is now orders[1].
  markPaid(orders[0]!)
  await app.back()
  // Of the bills over ￥190.50 and ￥193.65 the first is paid, so one card is left.
  await expect(cards(app)).toHaveText([/￥193\.65/])
  // The order of the first attempt has lapsed, so the same bill cannot be paid through it as well.
  expect(orders[1]!.oi_OrderStatus).toBe('2')
})

test('after an abandoned payment the bills wait until they are checked, but the way back is open', async ({ app }) => {
  await openFees(app)
  await app.tap('提交')
  await app.tap('支付')
  await expect(app.text('支付金额')).toBeVisible()
  // This reply is never released, so the buttons stay disabled to the end and the way back must
  // work without it.
  hold(BILLS)
  await app.back()
  await expect(app.button('支付').first()).toBeDisabled()
  await expect(app.text('获取数据中...').first()).toBeVisible()
  await app.back()
  await expect(app.button('提交')).toBeVisible()
})

test('a bill whose order got no reply is paid in the order list, and asked for no more', async ({ app }) => {
  await openFees(app)
  await app.tap('提交')
  // The order is made but the app does not hear of it. Ordering again could make a second one, so
  // it has to point to the order list.
  next('UnifiedOrder', { lose: true })
  await app.tap('支付')
  await answer(app, '订单可能已生成，请先在“我的订单”中查看', '查看订单')
  // cards looks at the top screen, which by now is the order list and no longer the bills.
  await cards(app).first().getByRole('button', { name: '立即支付' }).tap()
  await answer(app, '是否立即支付该订单!')
  await payInWeChat(app)
  await app.tap('返回')
  await expect(cards(app)).toHaveText([/￥193\.65/])
})

test('a free bill is settled on the payment screen, without WeChat', async ({ app }) => {
  async function openBills() {
    await openFees(app)
    await choose(app, '选择房屋', '1单元104')
    await app.tap('提交')
  }
  // Runs twice in this test, as settling the bill closes the screens; the second time the bill
  // must be gone.
  await openBills()
  await expect(cards(app)).toHaveText([/总金额￥0\.00/])
  await app.tap('支付')
  await app.tap('立即支付')
  await expect(app.toast).toHaveText('支付成功')
  await expectAllClosed(app)
  await openBills()
  await expect(app.text('暂无相关数据')).toBeVisible()
})

test('a refunded bill is owed again', async ({ app }) => {
  await openFees(app)
  await app.tap('提交')
  await app.tap('支付')
  await payInWeChat(app)
  await expectAllClosed(app)
  await app.open('OrderPage', {}, { user: true })
  await openDetails(app, COMPANY.Name)
  await app.tap('退款')
  await answer(app, '是否确认退款!')
  // The order is a plain object in the sandbox, which no locator waits for, so it is polled until
  // the refund has arrived.
  await expect.poll(() => orders[0]!.oi_OrderStatus).toBe('8')

  await openFees(app)
  await app.tap('提交')
  // Paying had taken ￥190.50 off the list; the refund brings it back beside ￥193.65.
  await expect(cards(app)).toHaveText([/￥190\.50/, /￥193\.65/])
})

test('a failed request never reads as nothing owed, and a level that failed is asked for again', async ({ app }) => {
  next('VillageInfoList', { drop: true })
  next(HOUSES, { status: 502 })
  await openAtCompany(app, 'PayFeesPage')
  await expectChoice(app, '请求失败，点击重试', '请选择', '请选择')
  // The tap is on the house row but offers compounds, since the level that failed comes first. The
  // 502 set above then meets the request for houses, and the third row shows it.
  await choose(app, '选择房屋', '翠岭花园')
  await expectChoice(app, '翠岭花园', '1栋', '请求失败，点击重试')
  await choose(app, '选择房屋', '1单元103')
  for (const [mishap, told] of [
    [{ refuse: '系统繁忙' }, '系统繁忙'],
    [{ status: 502 }, '请求失败'],
  ] as const) {
    next(BILLS, mishap)
    await app.tap('提交')
    await expect(app.toast).toHaveText(told)
    await expectChoice(app, '翠岭花园', '1栋', '1单元103')
  }
  await app.tap('提交')
  // Only a request that was answered may say that nothing is owed, and this house really has no
  // bills.
  await expect(app.text('暂无相关数据')).toBeVisible()
})

test('compounds that were refused for a moment open at the tap', async ({ app }) => {
  next('VillageInfoList', { refuse: '系统繁忙' })
  await openAtCompany(app, 'PayFeesPage')
  // A refusal leaves the plain 请选择, unlike the dropped request in the test above; opening the row
  // asks again.
  await expectChoice(app, '请选择', '请选择', '请选择')
  await choose(app, '选择小区', '江畔人家')
  await expectChoice(app, '江畔人家', 'A座', '1单元101')
})

test('a compound without buildings offers no house, and of 10,000 houses only a few are drawn', async ({ app }) => {
  await openFees(app)
  await choose(app, '选择小区', '云栖里（在建）')
  await expectChoice(app, '云栖里（在建）', '请选择', '请选择')
  await app.button('选择房屋').tap()
  await expect(app.text('暂无数据')).toBeVisible()
  await app.back()

  await choose(app, '选择小区', '江畔人家')
  await choose(app, 'A座', '青年公寓')
  await app.button('1单元101').tap()
  await expect(app.button('1单元102')).toBeVisible()
  // 1单元102 was awaited first, so the count is not taken from an empty list. Fewer than 50 buttons
  // for 10,000 houses means that those out of view are not drawn, yet the last must still be
  // reachable below.
  expect(await app.top.getByRole('button').count()).toBeLessThan(50)
  await app.scrollToEnd()
  await app.tap('100单元2504')
  await expectChoice(app, '江畔人家', '青年公寓', '100单元2504')
})
