/*
 * Books scenic tickets as a user would, from the search for a spot through the visitor form and
 * WeChat to the order list. The tests look at both ends: what the screens show, and what the
 * sandbox keeps in orders, where the newest order comes first. The merchant's part is played by
 * calling confirmOrder directly. The last two tests stay in the form and check how rows are filled
 * from saved travellers.
 */
import { next } from '../../sandbox/kit/controls'
import { confirmOrder } from '../../sandbox/kit/merchant'
import { orders } from '../../sandbox/kit/orders'
import { day } from '../../sandbox/kit/time'
import { openMine } from '../support/account'
import { expect, test } from '../support/test'
import { book, CLOUD_SEA, expectAmount, MOON_BAY, openSpot, visitor } from '../support/tickets'
import { leaveUnpaid, payInWeChat } from '../support/wechat'

test('two tickets with a time slot and two saved visitors are paid and found among the orders', async ({ app }) => {
  await app.start({ user: true })
  await app.tap('景区')
  await expect(app.field('请输入景区关键字搜索')).toBeVisible()
  await app.tap('翠岭云海风景区')
  await book(app)
  // Cuts month and day out of the date text, characters 5 and 6 and those from 8 on, with leading
  // zeros kept.
  await app.tap(`${day(1).slice(5, 7)}月${day(1).slice(8)}日`)
  await app.tap('增加')
  await app.radio('下午场').tap()
  await app.tap('选择')
  await app.checkbox('陈知行').tap()
  await app.checkbox('林小满').tap()
  // Two tickets take two visitors, so with two ticked the third must be out of reach.
  await expect(app.checkbox('苏晚晴')).toBeDisabled()
  await app.tap('确认')
  // Two tickets at ￥80.0 each.
  await expectAmount(app, '160.0')

  await app.tap('立即付款')
  await payInWeChat(app)
  await expect(app.text('预约成功')).toBeVisible()
  await app.tap('确定')

  await expect(app.top.getByRole('article').first()).toContainText(/翠岭云海风景区成人票.*待确认.*x2.*￥160.0/)
  // 林小满 comes first although 陈知行 was ticked first: the order of the taps does not decide the order
  // of the visitors.
  expect(orders[0]!.OrderDetailList).toMatchObject([
    { Name: '林小满', CertNo: '510502199305210828', UseDate: day(1), HourRuleId: '2' },
    { Name: '陈知行', CertNo: '510104199111083518', Telephone: '13900139000' },
  ])
})

test('an order of the form is followed from unpaid to paid to confirmed by the merchant', async ({ app }) => {
  // A locator is looked up anew at each use, so this one follows the card through its changes of
  // status and onto another tab; the last filter leaves out cards on tabs that are not showing.
  const card = app.top.getByRole('article').filter({ hasText: '月亮湾湿地公园成人票' }).filter({ visible: true })
  await app.start({ user: true })
  await app.tap('景区')
  await expect(app.field('请输入景区关键字搜索')).toBeVisible()
  await app.tap('月亮湾湿地公园')
  await book(app)
  await app.tap('立即付款')
  await leaveUnpaid(app)
  // Goes back one screen at a time, waiting for each to close, until the order list can be opened
  // from the start.
  for (const screens of [3, 2, 1]) {
    await app.tap('返回')
    await expect(app.screens).toHaveCount(screens)
  }

  await openMine(app, '我的订单')
  await expect(card).toContainText('未支付')
  await card.getByRole('button', { name: '立即支付' }).tap()
  await app.tap('确定')
  await payInWeChat(app)
  await expect(card).toContainText('待确认')
  await expect(card.getByRole('button', { name: '退款' })).toBeVisible()

  // Changes the order in the sandbox behind the app's back; the app sees it when the other tab is
  // opened.
  confirmOrder(orders[0]!)
  await app.tab('已支付').tap()
  await expect(card).toContainText('已确认')
  await expect(card.getByRole('button', { name: '退款' })).toBeHidden()
})

test('rows filled from saved travellers are copies, also after a list that failed at first', async ({ app }) => {
  const name = (row: number) => visitor(app, row).getByLabel('出游人')
  // Set up before the spot is opened, so that the failing reply cannot slip past; it is awaited
  // below, before the sheet opens.
  const failure = app.page.waitForResponse('**/UsualConnect/Select')
  next('UsualConnect/Select', { status: 500 })
  await openSpot(app, CLOUD_SEA)
  await book(app)
  await failure
  await app.tap('增加')
  await app.tap('选择')
  await app.tap('林小满')
  await app.tap('陈知行')
  await app.tap('确认')
  await app.tap('选择')
  // A second tap takes 林小满 out again, which leaves 陈知行 for row 1.
  await app.tap('林小满')
  await app.tap('确认')

  await expect(name(1)).toHaveValue('陈知行')
  await name(2).fill('何青')
  // If the rows shared the saved traveller instead of copying it, the name typed into row 2 could
  // show up here.
  await expect(name(1)).toHaveValue('陈知行')
  await app.tap('减少')
  await app.tap('增加')
  // A row that was removed and added again starts empty, without the name typed before.
  await expect(name(2)).toHaveValue('')
})

test('a traveller added from the sheet can be chosen at once', async ({ app }) => {
  await openSpot(app, MOON_BAY)
  await book(app)
  await app.tap('选择')
  await app.tap('陈知行')
  await app.tap('添加出游人')
  await app.fill({ 中文姓名: '何青', 手机号码: '19100001111', 身份证号码: '11010519491231002X' })
  await app.button('出生日期').tap()
  await app.tap('确定')
  await app.tap('提 交')
  // The saved traveller has to be in the sheet right away, without the form being opened anew.
  await app.tap('选择')
  await app.tap('何青')
  await app.tap('确认')
  await expect(visitor(app, 1).getByLabel('手机号')).toHaveValue('19100001111')
})
