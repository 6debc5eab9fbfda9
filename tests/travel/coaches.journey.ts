/*
 * Buys coach tickets through the screens of the app and checks both what the user reads and what
 * the sandboxed service was sent. Two helpers lead from the station list to the list of runs; from
 * there a test picks a day, a run and passengers, and pays. Trouble is arranged with next or hold,
 * or by changing the sandbox's coach, ahead of the step that should meet it, so moving such a line
 * changes which request is hit.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { day } from '../../sandbox/kit/time'
import { coach } from '../../sandbox/stations'
import { answer, expectReviewOnceFulfilled } from '../orders/support'
import { logIn } from '../support/account'
import type { App } from '../support/App'
import { expect, test } from '../support/test'
import { payInWeChat } from '../support/wechat'
import { pickOnWheels } from '../support/wheels'

async function openStation(app: App, user = true) {
  await app.open('StationListPage', {}, { user })
  await app.button('泸州客运中心站').tap()
}

/**
 * The departure stop is not chosen here but expected to be filled in already. The title at the end
 * confirms that the runs are on screen before the caller moves to another day.
 */
async function searchRuns(app: App, to: string) {
  await expect(app.button('出发：')).toContainText('泸州客运中心站')
  await app.button('到达：').tap()
  await app.button(to).tap()
  await app.tap('查询')
  await expect(app.text(`泸州客运中心站-${to}`)).toBeVisible()
}

test('two tickets for another day, one passenger edited on the way, are paid and shown', async ({ app }) => {
  await app.start({ user: true })
  await app.tap('汽车票')
  await app.button('泸州客运中心站').tap()
  await searchRuns(app, '望江古镇')
  await expect(app.button('前一天')).toBeDisabled()
  await app.tap('后一天')
  await app.expectRows(9)
  // Holding the search keeps the list in its loading state. The runs of the day before must be
  // gone by then, or the tap on 08:30 could book the wrong day.
  const release = hold('SearchFlight')
  await app.tap('后一天')
  await expect(app.text('获取数据中...')).toBeVisible()
  await expect(app.button('08:30')).toHaveCount(0)
  release()
  await app.button('08:30').tap()
  // The day string is cut by position and keeps its zeros: month 04 and day 07 read 04月07日.
  await expect(app.text(`${day(2).slice(5, 7)}月${day(2).slice(8)}日 08:30发车`)).toBeVisible()

  await app.tap('去支付')
  await expect(app.toast).toHaveText('请选择乘客！')
  await app.button('添加乘客').tap()
  await app.tap('确定')
  await expect(app.toast).toHaveText('请至少选择一个乘客！')
  await app.checkbox('苏晚晴').tap()
  await app.checkbox('陈知行').tap()
  await app.tap('修改苏晚晴')
  await app.field('港澳居民来往内地通行证号码').fill('H60999999')
  await app.tap('提 交')
  await expect(app.checkbox('H60999999')).toBeChecked()
  await app.tap('确定')
  await expect(app.button('合计')).toContainText('￥30.2')

  await app.tap('去支付')
  await payInWeChat(app)
  // Arrays are matched by length too, so exactly one order with exactly two passengers was sent.
  expect(sent('UnifiedOrder')).toMatchObject([
    {
      use_date: day(2),
      InfoArry: [
        { CardId: 'H60999999', CardType: '5' },
        { CardId: '510104199111083518', CardName: '身份证' },
      ],
    },
  ])
  await expect(app.text('预约成功')).toBeVisible()
  await app.tap('确定')
  await app.top.getByRole('article').first().getByText('望江古镇汽车票').tap()
  await expect(app.text('08:30')).toBeVisible()
  await expect(app.text('苏晚晴 - 18608301122')).toBeVisible()
  await expect(app.text('共2张车票')).toBeVisible()
  await expectReviewOnceFulfilled(app)
})

test('too few seats leave the form filled, and a free ride is settled under a renewed login', async ({ app }) => {
  await openStation(app)
  await searchRuns(app, '翠岭云海')
  await app.tap('后一天')
  await app.button('10:00').tap()
  // The seats drop only after the run was opened, so two passengers can still be chosen and the
  // shortage comes up at payment.
  coach.seats = 1
  await app.button('添加乘客').tap()
  await app.checkbox('林小满').tap()
  await app.checkbox('陈知行').tap()
  await app.tap('确定')
  await app.tap('去支付')
  await expect(app.toast).toHaveText('该班次仅剩1张')
  await expect(app.text('限购1张')).toBeVisible()
  await app.tap('移除陈知行')
  // One tap has to end in success although the order is first answered with 401: the app must log
  // in and send the order again without asking the user.
  next('UnifiedOrder', { body: '{"resultcode":"401","resultcontent":"登录已失效，请重新进入车站"}' })
  await app.tap('去支付')
  await expect(app.text(/^成功$/)).toBeVisible()
  expect(orders[0]).toMatchObject({ oi_OrderStatus: '1', OrderDetailList: [{ Name: '林小满' }] })
})

test('an edited passenger who cannot be read again stays chosen, and a deleted one goes', async ({ app }) => {
  await openStation(app)
  await searchRuns(app, '成都')
  await app.tap('后一天')
  await app.button('10:00').tap()
  await app.button('添加乘客').tap()
  await app.checkbox('苏晚晴').tap()
  await app.tap('修改苏晚晴')
  // Queued once the edit form is open, so that it hits the reading of the list after the save and
  // not the first loading of the picker.
  next('UsualConnect/Select', { status: 500 })
  await app.tap('提 交')
  await expect(app.button('点击重试')).toBeVisible()
  await expect(app.button('修改苏晚晴')).toBeDisabled()
  await expect(app.checkbox('苏晚晴')).toBeChecked()
  await app.checkbox('陈知行').tap()
  await app.tap('确定')
  // Two passengers at 98.0 each, so the one whose data could not be read again still counts.
  await expect(app.button('合计')).toContainText('￥196.0')

  await app.button('添加乘客').tap()
  await app.button('点击重试').tap()
  await app.tap('修改苏晚晴')
  await app.tap('删除')
  await answer(app, '是否删除该常用联系人!')
  await expect(app.top.getByRole('checkbox')).toHaveCount(2)
  // The picker is left without confirming, yet the deleted passenger must go: 196.0 falls to 98.0.
  await app.tap('取消')
  await expect(app.button('合计')).toContainText('￥98.0')
})

test('a traveller added from the passenger sheet joins those who are ticked there', async ({ app }) => {
  await openStation(app)
  await searchRuns(app, '成都')
  await app.tap('后一天')
  await app.button('10:00').tap()
  await app.button('添加乘客').tap()
  await app.checkbox('陈知行').tap()
  await app.tap('+添加常用乘客(成人/儿童)')
  await app.fill({ 中文姓名: '何青', 手机号码: '19100001111', 身份证号码: '11010519491231002X' })
  await app.button('出生日期').tap()
  await app.tap('确定')
  await app.tap('提 交')
  // The new traveller comes back unticked. Had the sheet ticked it already, this tap would clear
  // it and the total would be 98.0 instead of 196.0.
  await app.checkbox('何青').tap()
  await app.tap('确定')
  await expect(app.button('合计')).toContainText('￥196.0')
})

test('a coach that leaves while its form is open takes no more passengers', async ({ app, page }) => {
  // Set before the app opens, so that 08:30 has left and 10:00 is thirty seconds away. Moving on
  // by a minute then puts the open form thirty seconds past departure.
  await page.clock.install({ time: `${day(1)}T09:59:30+08:00` })
  await openStation(app)
  await searchRuns(app, '成都')
  await expect(app.button('08:30')).toBeDisabled()
  await app.button('10:00').tap()
  await app.button('添加乘客').tap()
  await app.checkbox('林小满').tap()
  await app.tap('确定')
  await page.clock.fastForward('01:00')
  await app.tap('去支付')
  await expect(app.toast).toHaveText('该班次已发车，请重新选择')
  await app.tap('返回')
  await expect(app.button('10:00')).toHaveText(/已发车/)
})

test('a station with a single departure stop offers no other', async ({ app }) => {
  const data = [
    { Id: 1, Name: '城北站', IsStartSite: 1 },
    { Id: 2, Name: '成都', IsStartSite: 0 },
  ]
  next('GetSiteListSimple', { body: JSON.stringify({ resultcode: '200', data }) })
  await openStation(app)
  await expect(app.text('城北站')).toBeVisible()
  await expect(app.button('到达：')).toBeVisible()
  await expect(app.button('出发：')).toHaveCount(0)
})

test('every fare of a run is listed', async ({ app }) => {
  // Both entries belong to one run and differ in price, given in fen: 9800 is shown as ￥98.0.
  const data = [9800, 12_800].map((Price) => ({ FlightId: 7, FlightPriceId: Price, Price }))
  next('SearchFlight', { body: JSON.stringify({ resultcode: '200', data }) })
  await openStation(app)
  await searchRuns(app, '成都')
  await expect(app.top.locator('.price')).toHaveText(['￥98.0', '￥128.0'])
})

test('a refused station login is tried again; a guest finds stops and the last day, and logs in to book', async ({
  app,
}) => {
  next('Api/LoginUser', { refuse: '服务维护中' })
  await openStation(app, false)
  await expect(app.toast).toHaveText('服务维护中')
  // This tap serves as the retry: it is answered with a notice, and the departure stop arrives
  // afterwards.
  await app.tap('查询')
  await expect(app.toast).toHaveText('获取数据中...')
  await expect(app.button('出发：')).toContainText('泸州客运中心站')

  const stops = app.top.locator('.sites button')
  await app.button('到达：').tap()
  // A letter finds a stop by the initial of any syllable, not just the first: 贵阳 is Gui Yang, 翠岭云海
  // is Cui Ling Yun Hai.
  await app.tap('Y')
  await expect(stops).toHaveText([/宜宾/, /贵阳/, /翠岭云海/])
  await app.fill({ '成都 . cd': 'cq' })
  await expect(stops).toHaveText([/重庆/])
  await expect(app.top.getByRole('button', { pressed: true })).toHaveCount(0)
  await stops.tap()

  // Number drops the leading zeros, as these wheels read 4月 and not 04月.
  const [year, month, date] = day(30).split('-').map(Number)
  await app.button('日期：').tap()
  await pickOnWheels(app, `${year}年`, `${month}月`, `${date}日`)
  await app.tap('查询')
  await expect(app.button('后一天')).toBeDisabled()
  await app.button('07:00').tap()
  await logIn(app)
  // The login does not resume the booking, so the run is tapped once more.
  await app.button('07:00').tap()
  await app.button('添加乘客').tap()
  await app.checkbox('林小满').tap()
  await app.tap('确定')
  await app.tap('去支付')
  await payInWeChat(app)
  // Index 0 is the search made as a guest, before logIn.
  expect(sent('SearchFlight')[0]).toMatchObject({ PostDate: day(30), DesSiteId: '102', token: '' })
})
