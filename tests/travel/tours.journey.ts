/*
 * Books group tours from the agency or product page to the settled order, and checks the lists
 * that lead there. Expected dates and prices come from the sandbox's own departures, so the tests
 * follow its data. The booking helpers build on one another: a tour is opened, then a city, a date
 * and the number of tickets are chosen, and only then the travellers. The shared places object
 * sets how many seats are free, and it counts at the moment the app asks, which is why tests
 * change it between taps.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { places } from '../../sandbox/tours'
import { products } from '../../sandbox/tours/agencies'
import { departuresOf } from '../../sandbox/tours/departures'
import { answer, expectReviewOnceFulfilled } from '../orders/support'
import type { App } from '../support/App'
import { expect, test, UNANSWERED } from '../support/test'
import { payInWeChat } from '../support/wechat'

/**
 * The first tour is paid for; the second is settled without a payment.
 */
const [CLOUD_SEA, TASTER] = [6001, 6004]

/**
 * Gives the departures of one tour from one city, in the order of the sandbox. The id has to
 * exist: the exclamation mark only quiets the type checker.
 */
const datesOf = (id: number, from: string) =>
  departuresOf(products.find((product) => product.id === id)!).filter(({ city }) => city.name === from)
const openTour = (app: App, id: number) => app.open('TravelProductDetailsPage', { id: String(id) }, { user: true })
/**
 * A cell begins with month and day and goes on with its price, so the pattern is tied to the start
 * only.
 */
const cell = (app: App, date: string) => app.button(new RegExp(`^${date.slice(5)}`))
const plus = (app: App, kind: string) =>
  app.top.getByRole('group', { name: kind }).getByRole('button', { name: '增加' })
/**
 * The calendar writes dates without leading zeros: month 04 and day 10 become 4月10日.
 */
const calendarDay = (app: App, date: string) => app.button(date.replace(/(\d+)-0?(\d+)-0?(\d+)/, '$1年$2月$3日'))

async function chooseCity(app: App, name: string) {
  await app.button('成团地点').tap()
  await app.tap(name)
  await expect(app.button(`${name}(成团地点)`)).toBeVisible()
}

/**
 * Name only people who are not chosen yet: earlier ticks stay in the picker, and a tap would clear
 * them. At least one name is needed, since the first is awaited on the form.
 */
async function chooseTravellers(app: App, ...names: string[]) {
  await app.tap('添加出游人')
  for (const name of names) await app.checkbox(name).tap()
  await app.tap('确定')
  await expect(app.button(`移除${names[0]}`)).toBeVisible()
}

/** The order form of 林小满 and 陈知行. */
async function openFormForTwo(app: App) {
  await openTour(app, CLOUD_SEA)
  await chooseCity(app, '泸州')
  await cell(app, datesOf(CLOUD_SEA, '泸州')[0]!.date).tap()
  for (const kind of ['成人', '成人']) await plus(app, kind).tap()
  await app.tap('下一步')
  await chooseTravellers(app, '林小满', '陈知行')
}

test('two adults and a child go from the city chosen last, although the other one answers later', async ({ app }) => {
  const { id, date, price, childPrice } = datesOf(CLOUD_SEA, '泸州')[1]!
  await app.start({ user: true })
  await app.tap('跟团游')
  await app.tap('翠岭假日旅行社')
  await app.tap('立即预定')
  await expect(app.text('当月暂无')).toBeVisible()
  await app.tap('立即预订')
  await expect(app.toast).toHaveText('请选择出发城市!')

  await chooseCity(app, '宜宾')
  // The same date is on sale from 宜宾 too, so after the next changes of city the cell is told apart
  // by its price.
  await expect(cell(app, date)).toBeVisible()
  const answerForChengdu = hold('GetProductPrice')
  await chooseCity(app, '成都')
  await chooseCity(app, '泸州')
  await expect(cell(app, date)).toContainText(`￥${price / 100}`)
  // The wait is set up before the release, or the answer could slip by unnoticed. finished() then
  // makes sure that the late prices for 成都 have fully arrived before the calendar is used.
  const late = app.page.waitForResponse('**/GetProductPrice')
  answerForChengdu()
  await (await late).finished()

  await cell(app, date).tap()
  await expect(app.text('泸州出发')).toBeVisible()
  await app.tap('下一步')
  await expect(app.toast).toHaveText('票数不能为0')
  for (const kind of ['成人', '成人', '儿童']) await plus(app, kind).tap()
  await app.tap('下一步')
  await chooseTravellers(app, '林小满', '陈知行')
  await app.tap('下一步')
  // Three tickets need three people, and only two are chosen so far.
  await expect(app.toast).toHaveText('请选择对应数量出游人信息')
  await chooseTravellers(app, '苏晚晴')
  await app.fill({ '请输入留言（无需必填）': '一位素食' })
  // Prices are in fen: adults at 10000 and a child at 6000 would give 26000, hence ￥260. Matching
  // a part of the text also accepts 260.0.
  await expect(app.button('费用明细')).toContainText(`￥${(2 * price + childPrice) / 100}`)
  await app.tap('下一步')
  await payInWeChat(app)
  await expect(app.text('预约成功')).toBeVisible()
  expect(sent('UnifiedOrder')).toMatchObject([
    { productPriceID: id, fullPerson: 2, childPerson: 1, Remark: '一位素食' },
  ])

  await app.tap('确定')
  await app.top.getByRole('article').first().getByText('翠岭云海+月亮湾湿地纯玩一日游').tap()
  await expect(app.text('旅行社订单详情')).toBeVisible()
  await expect(app.text('510104199111083518')).toBeVisible()
  await app.tap('查看旅行社')
  await expect(app.text('泸州市江阳区江阳中路28号')).toBeVisible()
  await expectReviewOnceFulfilled(app)
})

test('cities and dates that were refused for a moment open at the tap', async ({ app }) => {
  // No retry button is used after these refusals; opening the cities and tapping 立即预订 must each
  // ask again.
  next('GetLineCity', { refuse: '系统繁忙' })
  next('GetProductPrice', { refuse: '系统繁忙' })
  await openTour(app, CLOUD_SEA)
  await chooseCity(app, '泸州')
  await expect(app.text('当月暂无')).toBeVisible()
  await app.tap('立即预订')
  await expect(app.text('泸州出发')).toBeVisible()
})

test('the free places are those of the day shown, and bound only what is added', async ({ app }) => {
  const dates = datesOf(CLOUD_SEA, '成都')
  places.成人 = 2
  await openTour(app, CLOUD_SEA)
  await chooseCity(app, '成都')
  await expect(cell(app, dates[0]!.date)).toBeVisible()
  await app.tap('立即预订')
  await expect(calendarDay(app, dates.at(-1)!.date)).toBeInViewport()
  await plus(app, '成人').tap()
  await plus(app, '成人').tap()
  await expect(plus(app, '成人')).toBeDisabled()

  await app.text('今天').tap()
  await expect(app.toast).toHaveText('请选择有价格的日期!')

  // In this test answer releases the held request and hides the imported helper of that name.
  // Until it is called, both kinds count as having no free places.
  const answer = hold('GetFreeSeat')
  await calendarDay(app, dates[0]!.date).tap()
  await expect(app.text('(剩余0)')).toHaveCount(2)
  await expect(plus(app, '儿童')).toBeDisabled()
  places.成人 = 1
  answer()
  await expect(app.text('(剩余1)')).toBeVisible()
  // Two adults were chosen before the places fell to one. The number stands; only adding is
  // barred.
  await expect(app.top.getByRole('group', { name: '成人' })).toHaveText('2')

  places.成人 = 5
  await calendarDay(app, dates[0]!.date).tap()
  await expect(app.text('(剩余5)')).toBeVisible()
})

test('the people of a tour stay chosen, as they are saved now, however the picker is left', async ({ app }) => {
  await openFormForTwo(app)
  await app.tap('添加出游人')
  await expect(app.checkbox('苏晚晴')).toContainText('暂无身份证信息')
  // Ticks are taken over by 确定 alone. As the picker is left with back, this traveller is still in
  // the order below.
  await app.checkbox('林小满').uncheck()
  await app.tap('修改陈知行')
  await app.fill({ 身份证号码: '11010519491231002X' })
  // Holds the reading of the list after the save, so the form is reached while it may still know
  // the old number. Ordering has to wait, or that number would be sent.
  const release = hold('UsualConnect/Select')
  await app.tap('提 交')
  await expect(app.text('选择出游人')).toBeVisible()
  await app.back()
  await app.tap('下一步')
  await expect(app.toast).toHaveText('获取数据中...')
  expect(sent('UnifiedOrder')).toEqual([])
  release()
  await expect(app.text('11010519491231002X')).toBeVisible()
  await app.tap('下一步')
  await expect(app.text('支付金额')).toBeVisible()
  expect(sent('UnifiedOrder')).toMatchObject([
    { personInfo: [{ ts_ot_Name: '林小满' }, { ts_ot_Name: '陈知行', ts_ot_CertNo: '11010519491231002X' }] },
  ])
  await app.back()
  await app.tap('知道了')

  await app.tap('添加出游人')
  await app.tap('修改林小满')
  await app.tap('删除')
  await answer(app, '是否删除该常用联系人!')
  await expect(app.checkbox('陈知行')).toBeChecked()
  // Going back drops changed ticks, but a deletion holds all the same.
  await app.back()
  await expect(app.button('移除陈知行')).toBeVisible()
  await expect(app.button('移除林小满')).toHaveCount(0)
})

test('a traveller whose change got no reply is ordered for as saved, and one deleted so is not', async ({ app }) => {
  await openFormForTwo(app)
  await app.tap('添加出游人')
  await app.tap('修改陈知行')
  await app.fill({ 身份证号码: '11010519491231002X' })
  // The change is carried out and only its reply is lost, as the new number on the form shows at
  // the end.
  next('UsualConnect/Update', { lose: true })
  await app.tap('提 交')
  await expect(app.toast).toHaveText(UNANSWERED)
  await app.back()
  await app.tap('修改林小满')
  await app.tap('删除')
  // Queued before the confirmation, because that tap is what sends the request.
  next('UsualConnect/Delete', { lose: true })
  await app.tap('确定')
  await expect.poll(() => sent('UsualConnect/Delete')).toHaveLength(1)
  await expect(app.loading).toBeHidden()
  await app.back()
  await expect(app.checkbox('陈知行')).toBeChecked()
  await app.back()
  await expect(app.text('11010519491231002X')).toBeVisible()
  await expect(app.button('移除林小满')).toHaveCount(0)
})

test('a full tour leaves the form as it is, and a free one is settled without paying', async ({ app }) => {
  await openTour(app, TASTER)
  await chooseCity(app, '泸州')
  await cell(app, datesOf(TASTER, '泸州')[0]!.date).tap()
  await plus(app, '成人').tap()
  await app.tap('下一步')
  await chooseTravellers(app, '林小满')
  await app.field('联系人：').tap()
  await app.tap('清除')
  await app.tap('下一步')
  await expect(app.toast).toHaveText('联系人不能为空')
  await app.fill({ '联系人：': '周远山' })

  // The last place goes while the form is filled. Once there is one again, the same form must pass
  // without being typed anew.
  places.成人 = 0
  await app.tap('下一步')
  await expect(app.toast).toHaveText('该班期余位不足')
  places.成人 = 1
  await app.tap('下一步')
  await expect(app.text(/^成功$/)).toBeVisible()
  expect(orders[0]).toMatchObject({ oi_OrderTypeID: '3', oi_OrderStatus: '1', oi_SellMoney: '0', name: '周远山' })
  // Without a message the field is left out of the order altogether.
  expect(sent('UnifiedOrder').at(-1)).not.toHaveProperty('Remark')
})

test('agencies are paged and searched, and the tours of one are paged under its card', async ({ app }) => {
  await app.open('TravelListPage')
  await app.expectRows(10)
  await app.scrollToEnd()
  await app.expectRows(12)
  await app.tap('搜索')
  await app.fill({ 请输入搜索关键词: '两江' })
  await app.expectRows(1)
  await app.tap('两江风光旅行社')
  await expect(app.text('联系商家')).toBeVisible()
  await app.expectRows(10)
  await app.scrollToEnd()
  await app.expectRows(12)
  await expect(app.top.getByRole('heading', { level: 1 })).toHaveText('两江风光旅行社')
})

test('an agency that has left the platform is told as none, not as a failure', async ({ app }) => {
  next('GetProductList', { delay: 300 })
  await app.open('TravelProductPage', { id: '5999' })
  await expect(app.text('暂无相关数据')).toBeVisible()
  // Looked for after the empty notice has appeared, so that a list still loading cannot pass.
  await expect(app.button('点击重试')).toHaveCount(0)
})

test.describe('with the position allowed', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 29.15, longitude: 105.382 } })

  for (const [tile, nearest] of [
    ['跟团游', '玉蟾旅行社'],
    ['汽车票', '泸县客运站'],
  ] as const)
    test(`${tile} begins with the nearest and tells how far it is`, async ({ app }) => {
      await app.start()
      await app.tap(tile)
      // The first button that tells a distance must be the nearest place. The digits have to be
      // followed directly by m: 850m fits, 0.85km does not.
      await expect(app.button(/距我/).first()).toHaveText(new RegExp(`${nearest}.*距我\\s*[\\d.]+m`))
    })
})
