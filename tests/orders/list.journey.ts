/*
 * Exercises the order list: its tabs and filters, paging, the actions on its cards and, above all,
 * how it stays true when a reload fails. After an action the app looks the order up again and then
 * brings the lists already seen up to date; until that succeeds the card is shut and offers a
 * retry. Mishaps queued with `next` are used up by the following requests to a path, so where they
 * are queued decides which reload they hit. `hold` stops replies so that the state in between can
 * be seen.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { anOrder, orders } from '../../sandbox/kit/orders'
import { openMine } from '../support/account'
import { atRest, comeBack, swipe } from '../support/fingers'
import { expect, test } from '../support/test'
import { answerInWeChat, expectPayPage, payInWeChat } from '../support/wechat'
import {
  answer,
  card,
  cards,
  chooseType,
  openDetails,
  openOrders,
  orderNamed,
  PAID_STAY,
  tapOnCard,
  UNPAID_COACH,
  UNPAID_TICKETS,
} from './support'

test('an unpaid order is cancelled, and a paid one is refunded and found under 已退', async ({ app }) => {
  await app.start({ user: true })
  await openMine(app, '我的订单')
  // Seen before the refund, so that a list already loaded has to take in the third order later on.
  await app.tab('已退').tap()
  await expect(cards(app)).toHaveCount(2)
  await app.tab('全部').tap()

  await tapOnCard(app, UNPAID_TICKETS, '取消订单')
  // Declined first; the single DeleteStatus request counted below shows that this sent nothing.
  await answer(app, '是否取消该订单!', '取消')
  await tapOnCard(app, UNPAID_TICKETS, '取消订单')
  await answer(app, '是否取消该订单!')
  await expect(cards(app).first()).toContainText(PAID_STAY)
  expect(sent('UserOrder/DeleteStatus')).toHaveLength(1)

  await tapOnCard(app, PAID_STAY, '退款')
  await answer(app, '是否退款该订单!')
  await expect(app.toast).toHaveText('退款成功')
  await expect(card(app, PAID_STAY)).toContainText('已退款')
  await app.tab('已退').tap()
  await expect(cards(app)).toHaveCount(3)
  await expect(cards(app).first()).toContainText(PAID_STAY)
})

test('an order on the last page is paid, and the list keeps its place', async ({ app }) => {
  // Added at the end of the array, and thus on the last page of the list.
  orders.push(anOrder({ oi_OrderName: '去年的门票' }))
  await openOrders(app)
  // Reaching the end may load a further page, which moves the end down. The whole step is
  // therefore repeated until the card is in view, and the short limit keeps a failed round brief.
  await expect(async () => {
    await app.scrollToEnd()
    await expect(card(app, '去年的门票')).toBeInViewport({ timeout: 500 })
  }).toPass()

  await tapOnCard(app, '去年的门票', '立即支付')
  await answer(app, '是否立即支付该订单!')
  await payInWeChat(app)
  await expect(card(app, '去年的门票')).toContainText('待确认')
  // Checked without scrolling: the card must still be where it was before the payment.
  await expect(card(app, '去年的门票')).toBeInViewport()
  // The pages loaded so far must survive the update, not just the first one.
  await app.expectRows(orders.length)
})

test('type, state and name narrow the list together', async ({ app }) => {
  await openOrders(app)
  await chooseType(app, '酒店')
  await app.expectRows(5)
  await expect(card(app, '临江悦庭酒店')).toContainText('到店状态：到店')
  await app.tab('已退').tap()
  // No hotel order has been refunded, so type and state together leave nothing.
  await expect(app.text('没有数据')).toBeVisible()

  await app.tap('搜索')
  // The blank at the end must not spoil the search.
  await app.fill({ 请输入订单名称搜索: '江城 ' })
  await app.tab('全部').tap()
  await expect(cards(app)).toHaveText([/江城国际大酒店/])
  // Leaving the search drops the name but keeps the type, which brings back the same five rows.
  await app.tap('取消')
  await app.expectRows(5)
})

test('the orders of another type go at once, before the new ones have come', async ({ app }) => {
  await openOrders(app)
  // Set after the first list has loaded, so that it catches the request for the new type. With the
  // reply held back, only the app itself can have removed the old cards.
  const release = hold('UserOrder/Select')
  await chooseType(app, '酒店')
  await expect(app.text('获取数据中...')).toBeVisible()
  await expect(cards(app)).toHaveCount(0)
  release()
  await app.expectRows(5)
})

test('waking loads the tab that shows anew, and another one when it is seen', async ({ app, page }) => {
  await page.clock.install()
  await openOrders(app)
  // Visiting this tab fills it, which gives it rows that can go stale while another tab shows.
  await app.tab('未支付').tap()
  await app.expectRows(4)
  await app.tab('全部').tap()
  // Marks where the log stands now, so that `statesSince` looks at later requests only.
  const before = sent('UserOrder/Select').length
  const statesSince = () =>
    sent('UserOrder/Select')
      .slice(before)
      .map(({ oi_OrderStatus }) => oi_OrderStatus)

  orderNamed(UNPAID_TICKETS).oi_OrderStatus = '2'
  await page.clock.fastForward('03:00:00')
  await comeBack(app)
  await expect(card(app, UNPAID_TICKETS)).toContainText('已失效')
  // The empty state belongs to 全部. A set is compared because the number of requests does not
  // matter, only that no hidden tab was loaded.
  expect(new Set(statesSince())).toEqual(new Set(['']))
  await app.tab('未支付').tap()
  await expect(card(app, UNPAID_TICKETS)).toHaveCount(0)
  // Four rows less the order that has lapsed: the tab was loaded anew on being seen.
  await app.expectRows(3)
})

test('a swipe changes the tab', async ({ app }) => {
  await openOrders(app)
  // A move of 220 to the left with a drift of only 4 downwards, so it counts as a swipe and not as
  // scrolling.
  await swipe(app, [
    [300, 400],
    [80, 404],
  ])
  await expect(app.tab('未支付')).toHaveAttribute('aria-selected', 'true')
  await app.expectRows(4)
})

test('a card offers nothing until its new state is known', async ({ app }) => {
  await openOrders(app)
  await tapOnCard(app, PAID_STAY, '退款')
  // Queued after the question has been opened, so that it spoils the lookup that follows the
  // refund. The refund itself goes through.
  next('UserOrder/Select', { status: 500 })
  await answer(app, '是否退款该订单!')
  await expect(card(app, PAID_STAY)).toContainText('更新失败')
  // This time the service answers but refuses; the card must stay shut just as after a failure.
  next('UserOrder/Select', { refuse: '系统繁忙' })
  await tapOnCard(app, PAID_STAY, '订单状态更新失败，点击重试')
  await expect(app.toast).toHaveText('系统繁忙')
  await expect(card(app, PAID_STAY)).toContainText('更新失败')

  const release = hold('UserOrder/Select')
  await tapOnCard(app, PAID_STAY, '订单状态更新失败，点击重试')
  await expect(card(app, PAID_STAY)).toContainText('正在更新')
  // While the state is unknown the card must not offer a second refund.
  await expect(card(app, PAID_STAY)).not.toContainText('退款')
  release()
  await expect(card(app, PAID_STAY)).toContainText('已退款')
  expect(orderNamed(PAID_STAY).oi_OrderStatus).toBe('8')
})

test('the last order leaves its list though the service refuses to list none', async ({ app }) => {
  // Replaced in place, leaving one order in the array that the sandbox uses.
  orders.splice(0, orders.length, orderNamed(UNPAID_COACH))
  await app.open('OrderPage', {}, { user: true })
  await tapOnCard(app, UNPAID_COACH, '取消订单')
  // The order itself is found, and then its list is empty.
  for (const mishap of [{}, { refuse: '暂无数据' }]) next('UserOrder/Select', mishap)
  await answer(app, '是否取消该订单!')
  // The refusal 暂无数据 counts as an empty list, whereas 系统繁忙 in other tests leaves the cards
  // standing.
  await expect(app.text('没有数据')).toBeVisible()
})

test('an order that was acted on stays in a list that is refused for a moment, and can be asked for', async ({
  app,
}) => {
  await openOrders(app)
  await tapOnCard(app, PAID_STAY, '退款')
  // This refusal says nothing about the list being empty, so the order must not vanish with it.
  next('UserOrder/Select', { refuse: '系统繁忙' })
  await answer(app, '是否退款该订单!')
  await expect(app.toast).toHaveText('系统繁忙')
  await card(app, PAID_STAY).getByRole('button', { name: '订单状态更新失败，点击重试' }).tap()
  await expect(card(app, PAID_STAY)).toContainText('已退')
})

test.describe('the only order, which was seen under two tabs,', () => {
  // Both tabs are loaded and hold the same order, so each action has two lists to put right.
  test.beforeEach(async ({ app }) => {
    orders.splice(0, orders.length, orderNamed(UNPAID_COACH))
    await app.open('OrderPage', {}, { user: true })
    await app.tab('未支付').tap()
    await expect(card(app, UNPAID_COACH)).toBeVisible()
    await app.tab('全部').tap()
  })

  test('is no longer unpaid after its payment, but stays under 全部, though both are refused', async ({ app }) => {
    await tapOnCard(app, UNPAID_COACH, '立即支付')
    await answer(app, '是否立即支付该订单!')
    // The pay page has to be open before the refusals are queued, or an earlier request could use
    // them up.
    await expectPayPage(app)
    for (const path of ['UserOrder/Select', 'UserOrder/Select']) next(path, { refuse: '系统繁忙' })
    await app.tap('立即支付')
    await answerInWeChat(app, '确认支付')
    await expect(card(app, UNPAID_COACH)).toContainText('更新失败')
    await app.tab('未支付').tap()
    // Although the reload was refused, the order has to leave this tab: after the payment it
    // cannot be unpaid any more.
    await expect(app.text('没有数据')).toBeVisible()
    await app.tab('全部').tap()
    await tapOnCard(app, UNPAID_COACH, '订单状态更新失败，点击重试')
    await expect(card(app, UNPAID_COACH)).toContainText('待确认')
  })

  test('leaves both once it is cancelled, though the service refuses to list none', async ({ app }) => {
    await openDetails(app, UNPAID_COACH)
    await app.tap('取消订单')
    // The order itself is found, and then its lists are empty.
    for (const mishap of [{}, { refuse: '暂无数据' }, { refuse: '暂无数据' }]) next('UserOrder/Select', mishap)
    await answer(app, '是否取消该订单!')
    await expect(app.text('没有数据')).toBeVisible()
    await app.tab('未支付').tap()
    await expect(app.text('没有数据')).toBeVisible()
  })

  test('is not held to be unpaid where the reply to its cancellation got lost', async ({ app }) => {
    // The cancellation is carried out and only its reply goes missing, so the app has to look the
    // order up to learn how it ended.
    next('UserOrder/DeleteStatus', { lose: true })
    const none = { refuse: '暂无数据' }
    // The empty mishap lets the first lookup through; the following ones are told that there is
    // nothing.
    for (const mishap of [{}, none, none, none]) next('UserOrder/Select', mishap)
    await tapOnCard(app, UNPAID_COACH, '取消订单')
    await answer(app, '是否取消该订单!')
    await expect(app.text('没有数据')).toBeVisible()
  })
})

test('a payment that is given up leaves its card in use, also without a network', async ({ app }) => {
  await openOrders(app)
  await tapOnCard(app, UNPAID_COACH, '立即支付')
  await answer(app, '是否立即支付该订单!')
  await expect(app.text('支付金额')).toBeVisible()
  next('UserOrder/Select', { drop: true })
  // Listening starts before the tap, as the request could otherwise fail unnoticed. It is awaited
  // only after the tap that causes it.
  const looked = app.page.waitForEvent('requestfailed')
  await app.tap('返回')
  await looked
  // Nothing was paid, so the failed lookup must not shut the card.
  await expect(card(app, UNPAID_COACH).getByRole('button', { name: '立即支付' })).toBeVisible()
})

test('the second of two refunds says which order has come under the finger', async ({ app }) => {
  const [first, second, third] = ['湖心岛船票', '古镇联票', '索道往返票']
  const paid = { oi_OrderStatus: '1', oi_UseTime: '2021/5/1 0:00:00' }
  // Put in front of the other orders in this sequence, so the three cards stand directly below one
  // another.
  orders.unshift(...[first, second, third].map((oi_OrderName) => anOrder({ ...paid, oi_OrderName })))
  await openOrders(app)
  await app.tab('已支付').tap()
  await expect(card(app, third)).toBeVisible()
  // This tab's rows, and those of the one before.
  const releases = [hold('UserOrder/Select'), hold('UserOrder/Select')]
  await tapOnCard(app, first, '退款')
  await answer(app, '是否退款该订单!')
  await expect(card(app, first)).toContainText('正在更新')
  const placeOf = (name: string) => card(app, name).getByRole('button', { name: '退款' }).boundingBox()
  // Taken while the first card is still there. Once that one leaves the tab, the rows move up and
  // the third card's button comes to lie where the second's was.
  const place = await placeOf(second)
  for (const release of releases) release()
  await expect.poll(() => placeOf(third)).toEqual(place)
  await atRest(app)
  // Taps a bare point on the screen. A tap through a locator would look for its button first and
  // could not land on the wrong order.
  await app.page.touchscreen.tap(place!.x + 10, place!.y + 10)
  // The question must name the order that was really hit, with its day but without the time.
  await expect(app.top.getByRole('heading')).toHaveText(`${third} 2021/5/1`)
})

test('every card that waits for its new state stays shut', async ({ app }) => {
  await openOrders(app)
  // Leaves a first card shut, which the payment of another order must not open.
  next('UserOrder/Select', { status: 500 })
  await tapOnCard(app, PAID_STAY, '退款')
  await answer(app, '是否退款该订单!')
  await expect(card(app, PAID_STAY)).toContainText('更新失败')

  await tapOnCard(app, UNPAID_COACH, '立即支付')
  await answer(app, '是否立即支付该订单!')
  next('UserOrder/Select', { status: 500 })
  await payInWeChat(app)
  await expect(card(app, UNPAID_COACH)).toContainText('更新失败')
  // The lookup for the second order does not settle the first one, so that one still has to wait.
  await expect(await app.reach(card(app, PAID_STAY))).toContainText('更新失败')
  await app.reach(card(app, UNPAID_COACH))
  // A tap on the name of a shut card must do nothing; the retry on the same card is still within
  // reach afterwards.
  await app.tap(UNPAID_COACH)
  await tapOnCard(app, UNPAID_COACH, '订单状态更新失败，点击重试')
  await expect(card(app, UNPAID_COACH)).toContainText('待确认')
  expect(sent('GetUserInTimeLevel')).toEqual([])
})

test('a card opens also beside its buttons', async ({ app }) => {
  await openOrders(app)
  await app.reach(card(app, UNPAID_COACH))
  // A point at the left of the footer, away from the buttons, where a tap has to open the order.
  await card(app, UNPAID_COACH)
    .locator('footer')
    .tap({ position: { x: 20, y: 25 } })
  await expect(app.text('预订信息')).toBeVisible()
})
