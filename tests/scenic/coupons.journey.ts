/*
 * Checks that coupons are taken once, applied to the right amount and never spent by accident. A
 * spot's page hands out coupons, the booking form picks the best one or lets the user choose, and
 * the order carries its id. Most tests give a coupon first, disturb the request for held coupons
 * with next or hold, and only then open the spot, since that is when the first request goes out.
 * Amounts on screen are in yuan, those in orders in hundredths, so ￥45.0 is 4500.
 */
import { anOffer, directReduction, giveCoupon, heldCoupons, offers } from '../../sandbox/coupons'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { logIn } from '../support/account'
import { comeBack } from '../support/fingers'
import { enlargeLetters } from '../support/letters'
import { expect, test } from '../support/test'
import { book, CLOUD_SEA, expectAmount, MOON_BAY, openSpot } from '../support/tickets'
import { expectPayPage, leaveUnpaid, payInWeChat } from '../support/wechat'

const HELD = 'DiscountInfo/SearchUserDiscount'
/**
 * The name must be that of an existing offer. The result is the sandbox's record of the held
 * coupon, whose IsUse some tests read or change.
 */
const give = (name: string) => giveCoupon(offers.find(({ Name }) => Name === name)!)

test('a coupon that makes the ticket free is taken after logging in, and counts once', async ({ app }) => {
  await app.open('ScenicDetailsPage', { id: MOON_BAY })
  await app.button('面额100元').tap()
  await expect(app.toast).toHaveText('获取用户信息失败')
  // A guest's tap must stop in the app and not reach the service.
  expect(sent('DiscountInfo/UserGetDiscount')).toEqual([])
  await app.tap('立即预定')
  await logIn(app)
  await app.button('面额100元').tap()
  await expect(app.text('已领取')).toBeVisible()

  await book(app)
  // The coupon is worth ￥100 but the ticket costs ￥19.9, so the reduction ends at the price and
  // the amount at zero.
  await expect(app.button('已选推荐优惠券')).toContainText('优惠￥19.9')
  await expectAmount(app, '0.0')
  await app.tap('立即付款')
  await expect(app.text('预约成功')).toBeVisible()
  expect(orders[0]).toMatchObject({ oi_OrderStatus: '1', oi_SellMoney: '0', discount_id: heldCoupons[0]!.Id })
  // Joined into one string, the names are compared together with their order.
  expect(Object.keys(sent('UserOrder/OrderPay')[0]!).join(' ')).toBe(
    'token pay_type order_id orderNo ReturnUrl openId pay_code',
  )

  await app.tap('取消')
  // Back on the form the coupon is spent, so the full price returns.
  await expect(app.text('无可用')).toBeVisible()
  await expectAmount(app, '19.9')
})

test('tapping on and on takes a coupon once', async ({ app }) => {
  await openSpot(app, MOON_BAY)
  // Lets the first request for coupons pass, so that the delay set next falls on the one after it.
  await expect.poll(() => sent('DiscountInfo/SearchUserDiscount')).toHaveLength(1)
  next('DiscountInfo/SearchUserDiscount', { delay: 300 })
  // Without a time, setInterval clicks as fast as the browser allows, so taps keep coming while
  // the delayed list is on its way.
  await app.button('面额100元').evaluate((card: HTMLElement) => void setInterval(() => card.click()))
  await expect(app.text('已领取')).toBeVisible()
  expect(sent('DiscountInfo/UserGetDiscount')).toHaveLength(1)
})

test('a coupon is stamped though its reply was lost, or it was taken on another phone', async ({ app }) => {
  const stamps = app.text('已领取')
  await openSpot(app, CLOUD_SEA)
  next('DiscountInfo/UserGetDiscount', { lose: true })
  await app.button('面额10元').tap()
  await expect(stamps).toHaveCount(1)

  // Given in the sandbox alone, as if taken on another phone: the page still offers it, the
  // service refuses a second one, and the card must be stamped anyway.
  give('云海九折券')
  await app.button('可享受9折优惠').tap()
  await expect(app.toast).toHaveText('该优惠券每人限领一张')
  await expect(stamps).toHaveCount(2)
})

test('the amount follows the count and the coupon, and is what the platform charges', async ({ app }) => {
  for (const name of ['云海满减券', '云海九折券', '新客立减券', '套票满减券']) give(name)
  await openSpot(app, CLOUD_SEA)
  await book(app)
  // For one ticket at ￥80.0 the coupons take off ￥5, ￥8 and ￥10, and the one from ￥120.0 does not
  // apply. The best leaves ￥70.0.
  await expectAmount(app, '70.0')

  await app.tap('优惠券')
  await app.tab('当前不可用优惠券(1)').tap()
  await expect(app.radio('满120.0元')).toBeDisabled()
  await app.tap('不选优惠券')
  await expectAmount(app, '80.0')

  await app.tap('优惠券')
  // The sheet opens on the tab of the chosen kind, here still the unusable coupons, so the test
  // has to change tabs.
  await expect(app.radio('满120.0元')).toBeVisible()
  await app.tab('当前可用优惠券(3)').tap()
  await app.radio('满50.0元,减5.0元,最多可减20.0元').tap()
  await app.tap('增加')
  // ￥5 for every full ￥50: ￥160.0 holds three, so ￥15 go off. A coupon picked by hand must stay
  // when the count changes and is not called recommended.
  await expectAmount(app, '145.0')
  await expect(app.text('已选推荐优惠券')).toBeHidden()

  await app.tap('减少')
  await app.tap('优惠券')
  await app.radio('打9折').tap()
  await app.radio('上午场').tap()
  await app.button('订单金额').tap()
  // Ten percent of ￥80.0 is ￥8.0, and the payment screen must ask for the remaining ￥72.0.
  await expect(app.top.getByRole('definition')).toHaveText(['￥80.0 x1张', '￥8.0'])
  await app.tap('立即付款')
  await expect(app.text('支付金额')).toBeVisible()
  await expect(app.text('￥72.0')).toBeVisible()
})

test('a coupon that arrives after the form has opened is applied, and a refund gives it back', async ({ app }) => {
  give('竹海立减券')
  const release = hold('DiscountInfo/SearchUserDiscount')
  await openSpot(app, '1003')
  await book(app)
  // The form works at full price while the coupons are held back; after the release ￥5 go off by
  // themselves.
  await expectAmount(app, '50.0')
  await app.tap('优惠券加载中...')
  await expect(app.text('获取数据中...')).toBeVisible()
  release()
  await expect(app.radio('面额5.0元')).toBeChecked()
  await app.tap('关闭')
  await expectAmount(app, '45.0')

  await app.radio('下午场').tap()
  await app.tap('立即付款')
  await payInWeChat(app)
  await app.tap('确定')
  await app.top.getByRole('article').first().getByRole('button', { name: '退款' }).tap()
  await app.tap('确定')
  await expect(app.top.getByRole('article').first()).toContainText('已退款')
  await app.tap('返回')
  // The refund has to lead to a new request for coupons; ￥45.0 after it shows that the coupon is
  // back.
  await expect.poll(() => sent('DiscountInfo/SearchUserDiscount')).toHaveLength(2)
  await expectAmount(app, '45.0')
})

test('the coupon of an order that was left unpaid goes with the next one, and the first order lapses', async ({
  app,
}) => {
  give('竹海立减券')
  await openSpot(app, '1003')
  await book(app)
  await app.radio('下午场').tap()
  await expectAmount(app, '45.0')
  await app.tap('立即付款')
  // Listens before going back, since the return sets off the request. Without waiting for it, the
  // amount below could still be the old one.
  const held = app.page.waitForResponse('**/DiscountInfo/SearchUserDiscount')
  await leaveUnpaid(app)
  await held
  await expectAmount(app, '45.0')

  await app.tap('立即付款')
  await payInWeChat(app)
  // The newest order is paid with the coupon, and the one left unpaid has lapsed, so the coupon is
  // not used twice.
  expect(orders.slice(0, 2)).toMatchObject([
    { oi_OrderStatus: '1', oi_SellMoney: '4500' },
    { oi_OrderStatus: '2', oi_SellMoney: '4500' },
  ])
  await app.tap('取消')
  await expectAmount(app, '50.0')
})

test('neither a lost reply nor a payment that is given up ties up a second coupon', async ({ app }) => {
  offers.push(anOffer(1003, '十元券', directReduction(10)))
  give('竹海立减券')
  const first = give('十元券')
  await openSpot(app, '1003')
  await book(app)
  await app.radio('下午场').tap()
  // ￥10 beats ￥5, so ￥50.0 becomes ￥40.0.
  await expectAmount(app, '40.0')
  next('UserOrder/UnifiedOrder', { lose: true })
  await app.tap('立即付款')
  await expect(app.text('订单可能已生成')).toBeVisible()
  // Not every service gives it back for the next order.
  first.IsUse = '1'
  await app.tap('知道了')
  // The first coupon hangs on an order in doubt. The other is still free but must not be put in
  // its place, so the full price shows.
  await expectAmount(app, '50.0')

  await app.tap('立即付款')
  await leaveUnpaid(app)
  await expectAmount(app, '50.0')
  // The first order carries the coupon's id, the second an empty one.
  expect(sent('UserOrder/UnifiedOrder').map((form) => form.user_discount_id)).toEqual([first.Id, ''])
})

test('a minute in WeChat chooses no further coupon', async ({ app, page }) => {
  offers.push(anOffer(1003, '十元券', directReduction(10)))
  give('竹海立减券')
  const first = give('十元券')
  // Installed before the spot opens, so that the app measures its time away by the clock that is
  // moved on below.
  await page.clock.install()
  await openSpot(app, '1003')
  await book(app)
  await app.radio('下午场').tap()
  await app.tap('立即付款')
  await expectPayPage(app)
  // The service marks the coupon as used while WeChat is open, so the request on return no longer
  // offers it; the app must not reach for the other one.
  first.IsUse = '1'
  await page.clock.fastForward('02:00')
  const held = page.waitForResponse('**/DiscountInfo/SearchUserDiscount')
  await comeBack(app)
  await held
  await leaveUnpaid(app)
  await expectAmount(app, '50.0')
})

test('a large system font covers no part of the amount', async ({ app }) => {
  await openSpot(app, MOON_BAY)
  await book(app)
  const amount = app.button('订单金额')
  // Puts a long price into the page alone, as a worst case for the width; nothing is ordered at
  // it.
  await amount.locator('.price').evaluate((price) => (price.textContent = '￥128888.85'))
  await enlargeLetters(app)
  const price = (await amount.locator('.price').boundingBox())!
  // The right edge of the price must end before the left edge of the pay button.
  expect(price.x + price.width).toBeLessThan((await app.button('立即付款').boundingBox())!.x)
})

test('nobody pays in full while coupons are on their way', async ({ app }) => {
  give('竹海立减券')
  const release = hold(HELD)
  await openSpot(app, '1003')
  await book(app)
  await app.radio('下午场').tap()
  // The amount would still be the full price, so this tap must order nothing; only the second,
  // after the coupons are in, does.
  await app.tap('立即付款')
  await expect(app.toast).toHaveText('获取数据中...')
  release()
  await expectAmount(app, '45.0')
  await app.tap('立即付款')
  await expect(app.text('￥45.0')).toBeVisible()
  expect(orders[0]!.oi_SellMoney).toBe('4500')
})

test('a tap on pay fetches coupons that failed, and only who agrees orders without one', async ({ app }) => {
  const ordered = () => sent('UserOrder/UnifiedOrder')
  next(HELD, { status: 500 })
  await openSpot(app, '1003')
  await book(app)
  await app.radio('下午场').tap()
  await expect(app.button('优惠券获取失败')).toBeVisible()
  for (const answer of ['取消', '确定']) {
    // Each tap on pay asks for the coupons again, so every round needs a failure of its own.
    next(HELD, { status: 500 })
    await app.tap('立即付款')
    await expect(app.text('是否原价下单')).toBeVisible()
    expect(ordered()).toEqual([])
    await app.tap(answer)
  }
  // This failure is for the request that follows the return from the payment.
  next(HELD, { status: 500 })
  await leaveUnpaid(app)
  // One order in all: 取消 made none and 确定 made this one, without a coupon.
  expect(ordered()).toMatchObject([{ user_discount_id: '' }])

  give('竹海立减券')
  await expect(app.button('优惠券获取失败')).toBeVisible()
  await app.tap('立即付款')
  // The tap finds a coupon, which changes the price, so the app stops for the user to look instead
  // of ordering; the count of orders stays at one.
  await expect(app.toast).toHaveText('已选优惠券，请核对金额')
  await expectAmount(app, '45.0')
  expect(ordered()).toHaveLength(1)
})

test('who is said to hold no coupon orders without a question, and finds one that was only refused for a moment', async ({
  app,
}) => {
  // Refusing with 暂无数据 means that there are none, so it must not be shown as a failure.
  next(HELD, { refuse: '暂无数据' })
  await openSpot(app, '1003')
  await book(app)
  await expect(app.text('无可用')).toBeVisible()
  await app.radio('下午场').tap()
  // Two refusals, as the coupons are asked for again at the tap on pay and after the return.
  next(HELD, { refuse: '暂无数据' })
  next(HELD, { refuse: '暂无数据' })
  await app.tap('立即付款')
  await leaveUnpaid(app)

  give('竹海立减券')
  await app.tap('立即付款')
  await expect(app.toast).toHaveText('已选优惠券，请核对金额')
  await expectAmount(app, '45.0')
})

// With {} the service answers in the ordinary way and lists nothing; with the refusal it says so
// in words. Both must count as holding no coupon.
for (const mishap of [{}, { refuse: '暂无数据' }])
  test(`who holds no coupon waits for no offers: ${JSON.stringify(mishap)}`, async ({ app }) => {
    for (let time = 0; time < 2; time++) next(HELD, mishap)
    // The offers never arrive. With no coupon held they cannot change the price, so the order must
    // not wait for them.
    hold('DiscountInfo/Select')
    await openSpot(app, '1003')
    await book(app)
    await app.radio('下午场').tap()
    await app.tap('立即付款')
    await expectPayPage(app)
  })

test('a coupon stays chosen though the service refuses to list the offers after a sleep', async ({ app, page }) => {
  give('竹海立减券')
  await page.clock.install()
  await openSpot(app, '1003')
  await book(app)
  await app.radio('下午场').tap()
  await expectAmount(app, '45.0')
  // After two minutes away the app lists the offers again. This refusal must leave the known ones
  // in use, or the chosen coupon would lose its terms.
  next('DiscountInfo/Select', { refuse: '系统繁忙' })
  await page.clock.fastForward('02:00')
  await comeBack(app)
  await expect.poll(() => sent('DiscountInfo/Select')).toHaveLength(2)
  await app.tap('立即付款')
  await expectPayPage(app)
  expect(orders[0]!.oi_SellMoney).toBe('4500')
})

test('coupons that failed to load are not called none, and can be fetched from the form', async ({ app }) => {
  give('套票满减券')
  next(HELD, { status: 500 })
  await openSpot(app, CLOUD_SEA)
  // The package ticket reaches the ￥120.0 that this coupon asks for, which a single ticket at
  // ￥80.0 does not.
  await book(app, '畅游套票')
  await app.tap('优惠券获取失败，点击重试')
  await app.tap('优惠券')
  await app.radio('满120.0元').tap()
  await expectAmount(app, '123.0')
})

test('a ticket that costs nothing spends no coupon', async ({ app }) => {
  const coupon = give('免费游园券')
  await openSpot(app, MOON_BAY)
  await book(app, '市民免费预约票')
  // The coupon has to be suggested first; otherwise it would stay unspent merely because it had
  // not arrived.
  await expect(app.text('已选推荐优惠券')).toBeVisible()
  await app.tap('立即付款')
  await expect(app.text('预约成功')).toBeVisible()
  expect(coupon.IsUse).toBe('0')
})
