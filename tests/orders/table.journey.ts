/*
 * Plays a meal at the table from the menu to the bill. Portions move from 我点的, chosen on the
 * phone, to 购物箱, stored in the order, then to 已提交到后厨 and at last 已出菜, and the tests mostly read
 * the counts of these stages. The starting order is altered in the sandbox to be unpaid, and
 * mishaps are queued or held before the step they disturb. The main concern is that lost replies
 * and stale data neither double a dish nor lose one, and that the bill is paid at its current
 * amount.
 */
import { menuOf } from '../../sandbox/food/menus'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { mealOf } from '../../sandbox/kitchen'
import type { App } from '../support/App'
import { tapOnAndOn } from '../support/fingers'
import { expect, test, UNANSWERED } from '../support/test'
import { payInWeChat } from '../support/wechat'
import { answer, openOrder, portionsIn } from './support'

const ADD = 'AddOrderStoreFrontProduct'

/** Three portions wait for the kitchen, at ￥152. */
const anUnpaidMeal = () =>
  Object.assign(
    orders.find((order) => order.oi_OrderTypeID === '1')!,
    { oi_OrderStatus: '0' },
  )

async function openMenu(app: App, order = anUnpaidMeal()) {
  await openOrder(app, order)
  await app.tap('点餐/加菜')
  // The three stored portions have to be loaded before a test counts more; otherwise the numbers
  // it expects would not yet hold.
  await expect(app.button('购物箱(3)')).toBeVisible()
}

async function count(app: App, portions: number) {
  // Taps the first dish on the menu once per portion, so repeated calls add to the same dish.
  for (let left = portions; left; left--) await app.button('增加').first().tap()
}

async function addChosen(app: App) {
  await app.tap('出菜')
  // The button that opens the list and the one that sends it are both called 出菜, hence the search
  // within the region.
  await app.top.getByRole('region', { name: '我点的' }).getByRole('button', { name: '出菜' }).tap()
  await answer(app, '是否添加您已选择的菜品！')
}

async function settle(app: App) {
  await app.tap('结账')
  await answer(app, '现场点餐将会直接打印菜品信息到厨房。')
}

test('dishes are added at the table, sent to the kitchen, served and paid', async ({ app }) => {
  const order = anUnpaidMeal()
  await openMenu(app, order)
  await count(app, 2)
  await addChosen(app)
  await expect(app.button('我点的(0)')).toBeVisible()
  const [{ Id, Number: portions }] = sent(ADD)[0]!.SFPJson
  // The price is looked up by the id that the app sent, so the test does not depend on which dish
  // comes first.
  const price = Number(menuOf(order.oi_AgentInfoID!).dishes.find((dish) => String(dish.Id) === Id)!.fd_sfp_Price)
  expect(portions).toBe(2)

  await count(app, 1)
  // Three stored portions and the two just added make five. The one counted afterwards stays in
  // 我点的 until it is settled.
  await app.tap('购物箱(5)')
  await app.tap('删除招牌江团')
  await expect(portionsIn(app, '购物箱')).toHaveCount(4)
  await app.tap('提交到后厨')
  await expect(app.top.locator('.counts button')).toHaveText(['购物箱(0)', '我点的(1)', '已提交到后厨(4)'])

  // The four portions in the kitchen are served first. Settling then adds and sends the fifth,
  // which is why the two lists show 4 and 1.
  playOtherSide()
  await settle(app)
  await expect(portionsIn(app, '已出菜')).toHaveCount(4)
  await expect(portionsIn(app, '已提交到后厨')).toHaveCount(1)
  // Prices are in hundredths: of the ￥152, the deleted dish took 128 and left 24, or 2400, and
  // three portions of the counted dish come on top.
  await expect(app.text(`金额：￥${(2400 + 3 * price) / 100}`)).toBeVisible()
  await app.tap('立即支付')
  await answer(app, '是否立即支付该订单!')
  await payInWeChat(app)
  expect([await app.result(), order.oi_OrderStatus]).toEqual([true, '1'])
})

test('a double tap on 删除 takes one portion off the bill', async ({ app }) => {
  const order = anUnpaidMeal()
  await openMenu(app, order)
  await app.tap('购物箱(3)')
  await tapOnAndOn(app, app.button('删除泸州白糕').first(), 400)
  // Two 泸州白糕 were waiting, and one has to remain however quickly the taps follow each other.
  await expect(portionsIn(app, '购物箱')).toHaveText([/招牌江团/, /泸州白糕/])
  expect(mealOf(order).portions).toHaveLength(2)
})

test('dishes whose reply was lost are found in the order, however late, and not added again', async ({ app }) => {
  const order = anUnpaidMeal()
  const { dishes } = menuOf(order.oi_AgentInfoID!)
  await openMenu(app, order)
  // The kitchen has names of its own.
  for (const dish of dishes) dish.fd_sfp_Name += '（份）'
  // The menu on the screen was loaded before the names changed, so the stored dishes cannot be
  // recognised by name.
  await count(app, 2)
  next(ADD, { lose: true, delay: 1500 })
  await addChosen(app)
  await expect(app.toast).toHaveText('提交成功')
  await expect(app.top.locator('.counts button')).toHaveText(['购物箱(5)', '我点的(0)', '已提交到后厨(0)'])

  await count(app, 1)
  // This request stays under way until cook is called, and even then gets no reply.
  const cook = hold(ADD, { lose: true })
  // The three looks into the order are answered, refused and dropped in turn. None can show the
  // dishes, so the app must admit that it does not know.
  for (const mishap of [{}, { refuse: '系统繁忙' }, { drop: true }] as const) next('GetOrderDetail', mishap)
  await addChosen(app)
  await expect(app.toast).toHaveText(UNANSWERED)
  next(ADD, { refuse: '后厨繁忙' })
  await addChosen(app)
  await expect(app.toast).toHaveText('后厨繁忙')
  // The held request now takes effect. The next attempt finds its portion in the order and must
  // not send another.
  cook()
  await addChosen(app)
  await expect(app.toast).toHaveText('菜品已添加，请在购物箱查看')
  await expect(app.top.locator('.counts button')).toHaveText(['购物箱(6)', '我点的(0)', '已提交到后厨(0)'])
  // The requests were the lost, the held and the refused one; the portions are the first three,
  // then two, then one.
  expect([sent(ADD).length, mealOf(order).portions.length]).toEqual([3, 6])
})

test('dishes that never arrived stay chosen, and those that the kitchen refuses wait', async ({ app }) => {
  await openMenu(app)
  await settle(app)
  await expect(app.toast).toHaveText('请选择菜品!')
  await count(app, 1)
  // The dish never reaches the order, so it stays chosen and the next settle can send it again.
  next(ADD, { drop: true })
  await settle(app)
  await expect(app.toast).toHaveText('请求失败')

  next('SubmitToBackKitchen', { refuse: '后厨已下班' })
  await settle(app)
  await expect(app.toast).toHaveText('后厨已下班')
  await expect(app.top.locator('.counts button')).toHaveText(['购物箱(4)', '我点的(0)', '已提交到后厨(0)'])
  // The earlier attempts ended before this step, one for want of dishes and one because adding
  // failed.
  expect(sent('SubmitToBackKitchen')).toHaveLength(1)
})

test('a dish without a price can be counted, and the restaurant answers', async ({ app }) => {
  const order = anUnpaidMeal()
  // Removed before the menu opens, so that the app loads the dish without a price.
  menuOf(order.oi_AgentInfoID!).dishes[0]!.fd_sfp_Price = undefined
  await openMenu(app, order)
  await count(app, 1)
  await addChosen(app)
  await expect(app.toast).toHaveText('时价菜品请联系服务员')
  await expect(app.button('我点的(1)')).toBeVisible()
})

test('a dish that the table already had does not pass for the one without a reply', async ({ app }) => {
  const order = anUnpaidMeal()
  await openMenu(app, order)
  await count(app, 1)
  await settle(app)
  await expect(portionsIn(app, '已提交到后厨')).toHaveCount(4)

  // Without this reply the app does not know what the table had. The same dish is already in the
  // kitchen, and finding it there must not count as proof that the new one arrived.
  next('GetOrderDetail', { drop: true })
  await app.tap('点餐/加菜')
  await expect(app.text('已点菜品获取失败')).toBeVisible()
  await app.tap('购物箱(0)')
  await expect(app.top.getByRole('region', { name: '购物箱' })).toContainText('已点菜品获取失败')
  await app.tap('关闭')
  await count(app, 1)
  next(ADD, { drop: true })
  await addChosen(app)
  await expect(app.toast).toHaveText('请求失败')
  await expect(app.loading).toHaveCount(0)
  await expect(app.top.locator('.counts button')).toHaveText(['购物箱(0)', '我点的(1)', '已提交到后厨(4)'])
})

test('nothing can be counted on a menu that is about to be replaced', async ({ app }) => {
  await openMenu(app)
  await count(app, 1)
  // Holds back the menu that is fetched again after adding, so that the loading sign can be seen
  // over the old one.
  const release = hold('StoreSellFoodFilter')
  await addChosen(app)
  await expect(app.loading).toHaveText('正在获取数据...')
  release()
  await expect(app.loading).toHaveCount(0)
})

test('the bill is not paid at the amount that it had before dishes were added', async ({ app }) => {
  const order = anUnpaidMeal()
  await openMenu(app, order)
  await count(app, 1)
  // Two failures are needed: with the new total unknown after settling, the first attempt to pay
  // asks again and must stop when that fails too.
  next('UserOrder/Select', { drop: true })
  next('UserOrder/Select', { drop: true })
  await settle(app)
  await app.tap('立即支付')
  await answer(app, '是否立即支付该订单!')
  await expect(app.toast).toHaveText('请求失败')

  await app.tap('立即支付')
  await answer(app, '是否立即支付该订单!')
  // The old ￥152 and the added dish at ￥128 make 280.
  await expect(app.text(/^￥280.0$/)).toBeVisible()
})

test('the dishes outlast a refresh without a reply, but not a refusal', async ({ app }) => {
  await openOrder(app, anUnpaidMeal())
  await app.tap('提交到后厨')
  await expect(portionsIn(app, '已提交到后厨')).toHaveText([/招牌江团x1￥128.0/, /泸州白糕/, /泸州白糕/])
  // No reply says nothing about the meal, so the known dishes and the refund stay on offer. The
  // refusal further down is an answer, and clears both.
  next('GetOrderDetail', { drop: true })
  await app.tap('刷新')
  await expect(app.text('菜品获取失败')).toBeVisible()
  await expect(portionsIn(app, '已提交到后厨')).toHaveCount(3)
  await expect(app.button('退款')).toBeVisible()

  next('GetOrderDetail', { refuse: '订单不存在' })
  await app.tap('刷新')
  await expect(portionsIn(app, '已提交到后厨')).toHaveCount(0)
  await expect(app.button('退款')).toHaveCount(0)
  await app.tap('菜品获取失败，点击重试')
  await expect(app.button('退款')).toBeVisible()
})

test('a booked table sends to the kitchen only after arrival, and once confirmed offers nothing', async ({ app }) => {
  const order = Object.assign(anUnpaidMeal(), { isBook: '1', oi_OrderStatus: '1', oi_OutStatus: '0' })
  const offered = app.top.locator('.line-buttons button')
  await openOrder(app, order)
  await expect(offered).toHaveText(['点餐/加菜', '退款'])
  // Arrival is recorded on the meal and not on the order; the page shows the extra button after a
  // refresh.
  mealOf(order).IsArrive = '1'
  await app.tap('刷新')
  await expect(offered).toHaveText(['点餐/加菜', '提交到后厨', '退款'])
  order.oi_OutStatus = '1'
  await app.tap('刷新')
  await expect(offered).toHaveCount(0)
})

test('a refunded meal says so, and takes no more dishes', async ({ app }) => {
  await openOrder(app, Object.assign(anUnpaidMeal(), { oi_OrderStatus: '8' }))
  await expect(app.text('普通订单')).toBeVisible()
  await expect(app.top.getByRole('heading', { name: '已退款' })).toBeVisible()
  await expect(app.button('点餐/加菜')).toHaveCount(0)
})
