/*
 * Opens orders of several kinds and checks what their details show and what can be done from
 * there: receiving, deleting, refunding, paying and calling. Most tests start from the list, which
 * `openDetails` needs, and end there again, because an action in the details must also show on the
 * order's card. The merchant's side is played by changing the sandbox's orders in place, which the
 * app notices once it loads them again. The last tests feed the pages large type and nearly empty
 * orders.
 */
import { anOrder, orders } from '../../sandbox/kit/orders'
import { withStateNames } from '../../sandbox/orders'
import { comeBack, pullDown } from '../support/fingers'
import { expect, test } from '../support/test'
import { payInWeChat } from '../support/wechat'
import {
  answer,
  card,
  cards,
  openDetails,
  openOrders,
  orderNamed,
  PAID_FEES,
  PAID_PARCEL,
  PAID_TOUR,
  UNPAID_COACH,
} from './support'

test('paid goods are not deleted unwarned; once received, they are', async ({ app }) => {
  await openOrders(app)
  await openDetails(app, PAID_PARCEL)
  await expect(app.text('￥524')).toBeVisible()
  await app.tap('更多')
  await app.tap('删除')
  // Declined here, so that the parcel is still there to be received.
  await answer(app, '已付款项不会退还，是否删除该订单!', '取消')
  await app.tap('确认收货')
  await answer(app, '是否确认收货!')
  // The pattern wants both the new state and, after it, the offer to review.
  await expect(card(app, PAID_PARCEL)).toContainText(/已收货.*点评/)

  await openDetails(app, PAID_PARCEL)
  await expect(app.button('确认收货')).toHaveCount(0)
  await app.tap('更多')
  // 取消 closes the menu and leaves the order alone, which is why the menu can be opened again.
  await app.tap('取消')
  await app.tap('更多')
  await app.tap('删除')
  // After the receipt the question no longer warns about money already paid.
  await answer(app, '是否删除该订单!')
  // The index counts from zero: the tour has moved up to third place, where nothing of the parcel
  // is left.
  await expect(cards(app).nth(2)).toContainText(PAID_TOUR)
  // Deleting marks the order; it stays in the sandbox's array and can still be looked up by name.
  expect(orderNamed(PAID_PARCEL).oi_IsDelete).toBe('1')
})

test('a tour shows its days and travellers, and is refunded from its details', async ({ app }) => {
  // One date comes without a time and the other with one, and both must be shown as a bare day.
  // 2021-05-01 was a Saturday and the following day a Sunday, as the pattern below expects.
  Object.assign(orderNamed(PAID_TOUR), { pre_reach_date: '2021-05-01', pre_leave_date: '2021-05-02 18:00:00' })
  await openOrders(app)
  await openDetails(app, PAID_TOUR)
  await expect(app.top).toContainText(/5月1号\s*周六出发\s*2人\s*出发\s*5月2号\s*周日返回/)
  await expect(app.top.getByRole('region', { name: '出游人' })).toContainText('周远山')
  await app.tap('退款')
  await answer(app, '是否确认退款!')
  await expect(card(app, PAID_TOUR)).toContainText('已退款')
})

test('coach tickets are paid from their details, and property fees are listed', async ({ app }) => {
  await openOrders(app)
  await openDetails(app, UNPAID_COACH)
  await expect(app.text('请您在15分钟内完成支付')).toBeVisible()
  await app.tap('立即支付')
  await answer(app, '是否立即支付该订单!')
  await payInWeChat(app)
  await expect(card(app, UNPAID_COACH)).toContainText('待确认')
  await openDetails(app, UNPAID_COACH)
  // The code may stand on the page more than once; `last` picks one, since an expectation on
  // several matches would fail.
  await expect(app.text(orderNamed(UNPAID_COACH).evidence_code!).last()).toBeVisible()
  await app.tap('返回')

  await openDetails(app, PAID_FEES)
  await expect(app.top).toContainText(/公摊水电费\s*88\.50元/)
})

test('what the merchant has done meanwhile shows when the app wakes, and when the order is pulled', async ({
  app,
  page,
}) => {
  const order = orderNamed(PAID_TOUR)
  // The clock has to be installed before the app starts, or the jump of three hours would not
  // reach its timers.
  await page.clock.install()
  await openOrders(app)
  await openDetails(app, PAID_TOUR)
  await expect(app.text('商户正在确认订单, 请稍等')).toBeVisible()

  // Changed behind the app's back: the page goes on showing the old state until something makes it
  // load.
  order.oi_OutStatus = '1'
  await page.clock.fastForward('03:00:00')
  await comeBack(app)
  await expect(app.text('商户已经确认订单, 您可以去游玩了')).toBeVisible()

  order.oi_OrderStatus = '8'
  await pullDown(app)
  await expect(app.text('已退款')).toBeVisible()
  await app.tap('返回')
  // What the details have loaded must have reached the card in the list too.
  await expect(card(app, PAID_TOUR)).toContainText('已退款')
})

test('a large system font pushes no button off the screen', async ({ app, page }) => {
  // State '0' makes this an unpaid order, which brings up the buttons for paying and cancelling
  // beside the one for calling.
  const order = Object.assign(orderNamed(PAID_FEES), { oi_OrderStatus: '0' })
  await app.open('OrderDetailsPropertyPage', { orderInfo: withStateNames(order) }, { user: true })
  // `!important` lets the larger size win over the app's own rule for the root element.
  await page.addStyleTag({ content: 'html { font-size: 130% !important }' })
  // A ratio of 1 asks for the whole button; one that is partly cut off fails.
  for (const name of ['立即支付', '取消订单', '联系物业']) await expect(app.button(name)).toBeInViewport({ ratio: 1 })
})

test('the agency and the property company are called, and the agency is visited', async ({ app }) => {
  await openOrders(app)
  await openDetails(app, PAID_FEES)
  await app.tap('联系物业')
  // In the browser the number to call is shown in a toast, where it can be checked.
  await expect(app.toast).toHaveText('请用手机拨打 08305559001')
  await app.tap('返回')
  await openDetails(app, PAID_TOUR)
  await app.tap('联系商家')
  await expect(app.toast).toHaveText('请用手机拨打 08305555001')
  await app.tap('查看旅行社')
  await expect(app.text('泸州市江阳区江阳中路28号')).toBeVisible()
})

// `JSON.stringify` keeps the titles apart: null and the word 'null' would otherwise read the same,
// and the runner does not accept two tests with one title.
for (const nothing of [null, 'null', ''])
  test(`orders with ${JSON.stringify(nothing)} for nearly everything show tidily, and not as free`, async ({ app }) => {
    // Turns a list of names into an object that has `nothing` under each: with null, 'Price Name'
    // becomes { Price: null, Name: null }.
    const without = (keys: string) => Object.fromEntries(keys.split(' ').map((key) => [key, nothing]))
    const lacking = {
      ...without('sum_price oi_SellMoney oi_Number oi_UseTime reachTime evidence_code name pre_reach_date'),
      tradeInfo: without('sm_ai_CompanyName'),
      OrderDetailList: [without('TypeName TypeCount Price Name LineName')],
    }
    const types = ['3', '8', '32', '4096']
    // Besides leaked empty values this catches a price of zero, which would make an order of
    // unknown price look free.
    const untidy = /null|undefined|NaN|￥0|0\.00/
    // Emptied in place, because the sandbox holds this very array.
    orders.length = 0
    // Type and name come after the spread and so win over it; the name is what `openDetails` finds
    // the card by. The cast is needed because the empty values do not fit an order's type.
    orders.push(
      ...types.map((type) => anOrder({ ...(lacking as object), oi_OrderTypeID: type, oi_OrderName: `类型${type}` })),
    )
    await app.open('OrderPage', {}, { user: true })
    await expect(cards(app)).toHaveCount(types.length)
    await expect(app.top).not.toContainText(untidy)
    for (const type of types) {
      await openDetails(app, `类型${type}`)
      await expect(app.top).not.toContainText(untidy)
      await app.tap('返回')
    }
  })
