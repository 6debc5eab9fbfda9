/*
 * Follows a ticket from its form to the order and the payment page. The tests change prices, slots
 * or stock in the sandbox while the form is open, then check which message appears and what the
 * order request contains. Where time matters, the page's clock is installed before the spot opens,
 * moved forward, and comeBack stands for the return to the app. Orders are counted as well, since
 * a repeated or premature one would cost the visitor money.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { VOID_TOKEN } from '../../sandbox/kit/route'
import { day } from '../../sandbox/kit/time'
import { READY } from '../../sandbox/kit/users'
import { spotOf } from '../../sandbox/scenic'
import { dailyStock } from '../../sandbox/tickets'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'
import { book, CLOUD_SEA, expectAmount, MOON_BAY, openSpot, visitor } from '../support/tickets'
import { expectPayPage, leaveUnpaid } from '../support/wechat'

const ORDER = 'UserOrder/UnifiedOrder'

// A ticket with a price leads to the payment page, a free one straight to the confirmation.
for (const [ticket, nextScreen] of [
  ['成人票', '支付金额'],
  ['市民免费预约票', '预约成功'],
] as const)
  test(`tapping on and on makes one order of ${ticket}`, async ({ app }) => {
    await openSpot(app, MOON_BAY)
    await book(app, ticket)
    const release = hold(ORDER)
    next('UserOrder/OrderPay', { delay: 100 })
    // Clicks from inside the page as fast as its timer allows, until the button lies in an inert
    // part. A tap by the test itself would wait for the button to be ready and so could not press
    // on like this.
    await app.button('立即付款').evaluate((button: HTMLElement) => {
      const tapping = setInterval(() => (button.closest('[inert]') ? clearInterval(tapping) : button.click()))
    })
    await expect(app.loading).toHaveText('正在提交...')
    release()
    await expect(app.text(nextScreen)).toBeVisible()
    expect(sent(ORDER)).toHaveLength(1)
  })

test('the form names what is missing, and keeps its entries when the service is unreachable or refuses', async ({
  app,
}) => {
  async function payAndSee(message: string) {
    await app.tap('立即付款')
    await expect(app.toast).toHaveText(message)
  }
  async function payUnanswered() {
    await app.tap('立即付款')
    await expect(app.text('订单可能已生成，请先在“我的订单”中查看')).toBeVisible()
    await app.tap('知道了')
  }

  // The first request for the slots is lost, so the form opens without them and a later tap on pay
  // finds them still loading.
  next('TtWebPage/GetHourLevel', { drop: true })
  await openSpot(app, CLOUD_SEA)
  await book(app)
  await app.tap('增加')
  await payAndSee('补充游客信息填写完整！')
  await visitor(app, 2).getByLabel('出游人').fill('何青')
  // One digit short: ten instead of the eleven entered next.
  await visitor(app, 2).getByLabel('手机号').fill('1910000111')
  await payAndSee('手机号格式不正确')
  await visitor(app, 2).getByLabel('手机号').fill('19100001111')
  await payAndSee('获取数据中...')
  await expect(app.radio('夜场')).toBeVisible()
  await payAndSee('请选择预约时间')
  await app.radio('夜场').tap()

  next(ORDER, { drop: true })
  await payUnanswered()
  // The form asks for two tickets, so a stock of one is refused with the number that is left.
  dailyStock[100101] = 1
  await payAndSee('该票种当日仅剩1张')
  // A reply that reports success but holds no data is treated like a lost one, because an order
  // may exist.
  next(ORDER, { body: '{"resultcode":"200","data":{}}' })
  await payUnanswered()
  dailyStock[100101] = 2
  await app.tap('立即付款')
  await leaveUnpaid(app)
  // Lost, refused, empty and accepted: four requests with equal content, which shows that no
  // failure changed an entry.
  expect(sent(ORDER)).toEqual(Array(4).fill(sent(ORDER)[0]))
  expect(orders[0]!.OrderDetailList[1]).toMatchObject({ Name: '何青', Telephone: '19100001111', HourRuleId: '3' })
  // The accepted order took both tickets of the stock of two.
  await payAndSee('该票种当日已售罄')
})

test('one visitor stands for all where the spot asks for no more, on a day from the calendar', async ({ app }) => {
  const date = day(80)
  const [year, month, dayOfMonth] = date.split('-').map(Number)
  // Number drops leading zeros, so 03 becomes 3, as the calendar writes it.
  const cell = `${year}年${month}月${dayOfMonth}日`
  await openSpot(app, MOON_BAY)
  await book(app)
  await app.tap('增加')
  await app.tap('增加')
  await expectAmount(app, '59.7')
  await expect(app.text('需填写1位游客信息')).toBeVisible()
  await expect(app.text(/预约时间|身份证号/)).toHaveCount(0)

  await app.tap('更多日期')
  await app.tap(cell)
  // Closing the calendar discards the tapped day, and the form stays on today.
  await app.tap('关闭')
  await expect(app.text(day())).toBeVisible()
  await app.tap('更多日期')
  await app.tap(cell)
  // This reply is never released. The chosen day has to hold and the order has to go through
  // without it.
  hold('TtWebPage/GetTourSiteLimit')
  await app.tap('确定')
  await app.tap('更多日期')
  await expect(app.button(cell)).toBeInViewport()
  await app.tap('确定')
  await app.tap('立即付款')

  await expect(app.text('支付金额')).toBeVisible()
  // Confirming the same day a second time asks for nothing new, so there are two requests.
  expect(sent('TtWebPage/GetTourSiteLimit').map(({ tourDate }) => tourDate)).toEqual([day(), date])
  const me = { ts_ot_CertType: 1, ts_ot_CertNo: '', ts_ot_Sex: '', ts_ot_Name: '林小满', ts_to_od_Phone: READY.phone }
  // Comparing entries checks the order of the fields too, and an additional field would fail. The
  // one visitor who was entered appears three times, once for each ticket.
  expect(Object.entries(sent(ORDER)[0]!)).toMatchObject([
    ['token', expect.stringMatching(/./)],
    ['SysType', '4'],
    ['user_discount_id', ''],
    ['storeId', MOON_BAY],
    ['connectName', '林小满'],
    ['connectTelephone', READY.phone],
    ['use_date', date],
    ['card_type', '0'],
    ['card_no', null],
    ['fullPerson', 3],
    ['ticketTypeInfo', [{ Id: '100201', SalesPrice: '1990', Count: 3, personInfo: [me, me, me] }]],
    ['use_time', ''],
    ['use_time_name', ''],
  ])
})

test('a timed ticket of a spot without slots cannot be ordered', async ({ app }) => {
  spotOf(CLOUD_SEA).slots = []
  await openSpot(app, CLOUD_SEA)
  await book(app)
  await expect(app.text('景区未设置预约时间')).toBeVisible()
  await app.tap('立即付款')
  await expect(app.toast).toHaveText('未设置预约时间')
})

test('a ticket costs what it costs now, also when its form has been open for a while', async ({ app, page }) => {
  await page.clock.install()
  await openSpot(app, MOON_BAY)
  await book(app)
  // Changes the ticket behind an open form, which has to read it again after the sleep of two
  // minutes.
  spotOf(MOON_BAY).tickets[0]!.SalesPrice = 1990
  await page.clock.fastForward('02:00')
  await comeBack(app)
  await expectAmount(app, '19.9')
})

test('a slot that has gone while the app slept is not ordered', async ({ app, page }) => {
  await page.clock.install()
  await openSpot(app, CLOUD_SEA)
  await book(app)
  await app.radio('夜场').tap()
  // Removes the last slot, the one just chosen. The form must then ask for a choice instead of
  // moving to another slot.
  spotOf(CLOUD_SEA).slots.pop()
  await page.clock.fastForward('02:00')
  await comeBack(app)
  await expect(app.radio('夜场')).toHaveCount(0)
  await app.tap('立即付款')
  await expect(app.toast).toHaveText('请选择预约时间')
})

test('after a sleep in which the login has run out, one tap on pay leads on', async ({ app, page }) => {
  await page.clock.install()
  await openSpot(app, CLOUD_SEA)
  await book(app)
  await app.radio('夜场').tap()
  const read = ['NopowerApi/TickType', 'TtWebPage/GetHourLevel', 'DiscountInfo/SearchUserDiscount']
  for (const path of read) next(path, { body: `{"resultcode":"${VOID_TOKEN}"}` })
  await page.clock.fastForward('02:00')
  await comeBack(app)
  // Opening the form made one request for each path and coming back a second, so by now all three
  // have met the expired login and the tap on pay comes after that.
  await expect.poll(() => read.map((path) => sent(path).length)).toEqual([2, 2, 2])
  await app.tap('立即付款')
  await expectPayPage(app)
})

test('hours of today that are over cannot be booked, also when they end with the form open', async ({ app, page }) => {
  // Thirty seconds before the afternoon ends at 17:00. One minute forward makes it 17:00:30, while
  // the morning is over from the start.
  await page.clock.install({ time: `${day()}T16:59:30+08:00` })
  await openSpot(app, CLOUD_SEA)
  const [morning, afternoon] = spotOf(CLOUD_SEA).slots
  morning!.EndTime = '12:00'
  afternoon!.EndTime = '17:00'
  await book(app)
  await expect(app.radio('上午场')).toBeDisabled()
  await app.radio('下午场').tap()
  await page.clock.fastForward('01:00')
  await expect(app.radio('下午场')).not.toBeChecked()
  await app.tap('立即付款')
  await expect(app.toast).toHaveText('请选择预约时间')
  // This label keeps its leading zeros, unlike the one in the calendar: 2030-03-05 gives 03月05日.
  await app.button(`${day(1).slice(5, 7)}月${day(1).slice(8)}日`).tap()
  // The choice was set aside for today, not forgotten, and counts again on a day when the slot is
  // still to come.
  await expect(app.radio('下午场')).toBeChecked()
})

test('a ticket whose price is not known never counts as free', async ({ app }) => {
  const [ticket] = spotOf(MOON_BAY).tickets
  ticket!.SalesPrice = undefined
  await openSpot(app, MOON_BAY)
  await book(app)
  await expectAmount(app, '--')
  ticket!.SalesPrice = 1990
  await app.tap('立即付款')
  await expect(app.text('￥19.9')).toBeVisible()
  // The tap brings up the price that is known by now, and nothing has been paid or settled yet.
  expect(sent('UserOrder/OrderPay')).toEqual([])
})

test.describe('on a phone that is set to another zone', () => {
  // Los Angeles is 15 or 16 hours behind China, so for most of the day the phone's own date would
  // be a day too early.
  test.use({ timezoneId: 'America/Los_Angeles' })

  test('a ticket is for today in China, also after a night with the form open', async ({ app, page }) => {
    await page.clock.install()
    await openSpot(app, MOON_BAY)
    await book(app)
    await expect(app.text(day())).toBeVisible()
    // The page's clock moves on by a day but that of the test does not, so the new date is day(1)
    // here.
    await page.clock.fastForward('24:00:00')
    await expect(app.text(day(1))).toBeVisible()
    await app.tap('立即付款')
    await expect(app.text('支付金额')).toBeVisible()
    expect(orders[0]!.OrderDetailList).toMatchObject([{ UseDate: day(1) }])
  })
})
