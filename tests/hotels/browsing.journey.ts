/*
 * Follows a traveller who looks for a hotel, reads its page and changes the dates, up to the order
 * form. Most of the weight lies on the request for rooms, which is refused, dropped or held to see
 * that the dates shown and the rooms offered belong together. The other tests cover sparse or
 * reloading hotel data and the calendar. Replies are prepared just before the tap that causes the
 * request, since an earlier request would use them up.
 */
import { BARE } from '../../sandbox/hotels/houses'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { day } from '../../sandbox/kit/time'
import { featureTags } from '../../sandbox/scenic/featureTags'
import { expect, test } from '../support/test'
import { book, chooseStay, openHotel, roomRow, tapBook, tapDay } from './support'

const ROOMS = 'HotelWebPage/SearchHotelRoom'

test('the home leads to hotels and homestays, and a search to the details', async ({ app }) => {
  await app.start({ user: true })
  await app.tap('民宿')
  await app.expectRows(5)
  await app.tap('退出')
  await app.tap('酒店')
  await app.expectRows(10)
  await app.scrollToEnd()
  // The first ten rows come at once, the last two only after scrolling to the end.
  await app.expectRows(12)

  await app.fill({ 请输入搜索关键词: '温泉' })
  await app.expectRows(1)
  await app.tap('翠岭温泉度假酒店')
  await expect(app.text('四川省泸州市江阳区方山镇云峰路16号')).toBeVisible()
  await app.tap('客房')
  await expect(app.text('全日房预订')).toBeInViewport({ ratio: 1 })
  await expect(roomRow(app, '行政套房').getByRole('button', { name: '满' })).toBeDisabled()
  // Polled because nothing on the screen tells when the search has been reported.
  await expect.poll(() => JSON.stringify(sent('UserLocus/Insert'))).toContain('温泉')
  await app.button('酒店设施').tap()
  await expect(app.text('智能门锁')).toBeVisible()
})

test('a stay has at most 28 nights', async ({ app }) => {
  await openHotel(app)
  // Day 2 is tapped first, then the earlier day 1, which becomes the new arrival. From there day
  // 30 would make 29 nights and is refused, while day 29 makes the 28 allowed.
  await chooseStay(app, 2, 1)
  await tapDay(app, 30)
  await expect(app.toast).toHaveText('入住时间不能超过28天')
  await tapDay(app, 29)
  await expect(app.text('共28晚')).toBeVisible()
  expect(sent(ROOMS).at(-1)).toMatchObject({ inDate: day(1), outDate: day(29) })
})

test('dates and rooms change together, or not at all', async ({ app }) => {
  await openHotel(app)
  await expect(app.text('全日房预订')).toBeVisible()
  // A refusal is an answer: the new dates stand, with no rooms for them.
  next(ROOMS, { refuse: '该日期暂未开放预订' })
  await chooseStay(app, 1, 3)
  await expect(app.text('暂无房间')).toBeVisible()
  await expect(app.text('共2晚')).toBeVisible()

  const release = hold(ROOMS)
  await chooseStay(app, 1, 4)
  await expect(app.loading).toBeVisible()
  // Until the reply comes the old stay remains in view, so dates and rooms switch in one step.
  await expect(app.page.getByText('共2晚')).toBeVisible()
  release()
  await expect(app.text('共3晚')).toBeVisible()

  // A dropped request is no answer, so the stay of days 1 to 4 remains, with its rooms, and can
  // still be booked.
  next(ROOMS, { drop: true })
  await chooseStay(app, 5, 6)
  await expect(app.toast).toHaveText('请求失败')
  await book(app, '豪华双床房')
  await expect(app.text(`居住：${day(1)}离店：${day(4)}共3晚`)).toBeVisible()
})

test('no room is booked for the stay before while those of another are on their way', async ({ app }) => {
  await openHotel(app)
  await expect(app.text('全日房预订')).toBeVisible()
  const release = hold(ROOMS)
  await chooseStay(app, 3, 5)
  // This tap falls while the rooms shown belong to the old dates and must open nothing.
  await tapBook(app, '豪华双床房')
  release()
  await expect(app.text('共2晚')).toBeVisible()
  await book(app, '豪华双床房')
  await expect(app.text(`居住：${day(3)}离店：${day(5)}共2晚`)).toBeVisible()
  // A form opened by the early tap would add a screen to the count.
  await expect(app.screens).toHaveCount(3)
})

test('a hotel that also has tickets still offers its rooms', async ({ app }) => {
  featureTags[2]!.push({ Id: 15, Title: '门票' })
  await openHotel(app)
  await expect(app.text('全日房预订')).toBeVisible()
  await app.tap('门票')
  await expect(app.toast).toHaveText('正在开发中，敬请期待...')
})

test('认领 stays while the hotel loads again', async ({ app }) => {
  await openHotel(app, '2007')
  await expect(app.button('认领')).toBeVisible()
  await app.button('在线预定').first().tap()
  await expect(app.field('姓名')).toBeVisible()
  const release = hold('HotelWebPage/Detail')
  await app.back()
  // Waits until the second request is out, so the check below falls within the reload.
  await expect.poll(() => sent('HotelWebPage/Detail')).toHaveLength(2)
  await expect(app.button('在线预定').first()).toBeVisible()
  // `count()` looks once, without the retries of `expect(locator)`, so a button that is missing at
  // this moment fails.
  expect(await app.button('认领').count()).toBe(1)
  release()
})

test('a hotel that has told us nothing still has a tidy page', async ({ app }) => {
  // The first reply has no hotel at all; 重试 then fetches the bare one.
  next('HotelWebPage/Detail', { body: '{"resultcode":"200","data":{}}' })
  await openHotel(app, String(BARE))
  await app.tap('重试')
  await expect(app.text('暂无房间')).toBeVisible()
  await expect(app.button('认领')).toBeVisible()
  await expect(app.top).not.toContainText(/null|undefined|NaN/)
  await app.button('酒店设施').tap()
  // The array pins number and order: six entries without data, then the one on parking.
  await expect(app.top.getByRole('definition')).toHaveText([...Array(6).fill('暂无数据'), '暂无停车服务'])
})

test('the calendar keeps the month in view named', async ({ app }) => {
  await openHotel(app)
  await app.button(/入住.*离店/).tap()
  await app.top.locator('.scroll').evaluate((calendar) => calendar.scrollTo(0, 150))
  // Turns a date such as 2031-04-09 into 2031年4月, dropping the leading zero.
  await expect(app.text(day(0).replace(/-0?(\d+)-.*/, '年$1月'))).toBeInViewport()
})
