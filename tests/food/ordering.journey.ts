/*
 * Follows an order at a restaurant from the basket through the form to payment, both for a booking
 * (预约) and for ordering on site (现场点餐). Most of it is about what happens to the chosen date, meal
 * and table when the server refuses, another guest is quicker, or time passes with the form open.
 * The tests bring this about by queued replies, by entries in `heldTables` and `meals`, and by
 * moving the page's clock. `sent` then shows whether a tap on 提交订单 reached the server or was
 * stopped in the form.
 */
import { anOffer, fullReduction, giveCoupon, offers } from '../../sandbox/coupons'
import { bookableDates, heldTables, keyOf, meals } from '../../sandbox/food/tables'
import { next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { day } from '../../sandbox/kit/time'
import { answer, cards } from '../orders/support'
import { logIn } from '../support/account'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'
import { expectPayPage, leaveUnpaid, payInWeChat } from '../support/wechat'
import { add, expectTotal, openForm, openRestaurant, RIVERSIDE } from './support'

const ORDER = 'UserOrder/UnifiedOrder'
/**
 * Puts the named offer straight into the user's coupons. The coupon is returned so that a test can
 * see later whether it was used.
 */
const give = (name: string) => giveCoupon(offers.find(({ Name }) => Name === name)!)

test('a table with dishes and a coupon is booked and paid, and the basket is empty afterwards', async ({ app }) => {
  await app.start({ user: true })
  await app.tap('美食')
  await app.tap('搜索')
  await app.fill({ 请输入搜索关键词: '江畔' })
  await app.expectRows(1)
  await app.tap('江畔渔家河鲜馆')
  await app.button('满减券').tap()
  await expect(app.text('已领取')).toBeVisible()
  await add(app, '招牌江团')
  await app.tab('热菜').tap()
  await add(app, '麻婆豆腐', 3)
  await expectTotal(app, '176.3')

  await openForm(app, '预约')
  await app.tap(day(1))
  await app.tap('增加')
  await app.radio('晚餐').tap()
  await app.radio('二楼').tap()
  await app.radio('V1').tap()
  await app.button('优惠券').tap()
  // The dishes come to 176.3, which is above the 100 the coupon asks for, and 176.3 − 10 = 166.3.
  await app.radio('满100元,减10元').tap()
  await expect(app.text('合计：')).toHaveText('合计：￥166.3')
  await app.tap('提交订单')
  await payInWeChat(app)
  await app.tap('确定')

  await expect(app.top.getByRole('article').first()).toContainText(/江畔渔家河鲜馆.*￥166.3/)
  expect(sent('UserLocus/Insert')).toMatchObject([{ data: { KeyWord: '江畔' } }])
  // The form starts with one guest, so one tap on 增加 makes two. The table travels as floor, room
  // and table name joined by hyphens.
  expect(sent(ORDER)).toMatchObject([
    { bookType: 1, use_date: day(1), useTimeLevel: '2', usePersonCount: 2, tableInfoArray: ['二楼-观景包间-V1'] },
  ])
  await app.tap('返回')
  await expect(app.text('填写用餐信息')).toBeVisible()
  await app.back()
  // The basket is emptied by the payment, not by the order: a refused order further down leaves it
  // as it was.
  await expectTotal(app, '0.0')
})

test('dishes whose order was paid in the order list are not left to be ordered again', async ({ app }) => {
  await openRestaurant(app)
  await add(app, '酸菜黄辣丁')
  await openForm(app, '现场点餐')
  await app.tap('提交订单')
  await expectPayPage(app)
  await app.tap('返回')
  await app.tap('查看订单')
  // Paid from the order list and not from the pay page that the form opened, so the form has to
  // learn of it in another way.
  await cards(app).first().getByRole('button', { name: '立即支付' }).tap()
  await answer(app, '是否立即支付该订单!')
  await payInWeChat(app)
  await app.tap('返回')
  await expect(app.text('填写用餐信息')).toBeVisible()
  await app.tap('返回')
  await expectTotal(app, '0.0')
})

test('a dish in specifications is ordered on site, and a refusal keeps form and basket', async ({ app }) => {
  await openRestaurant(app)
  await app.tap('现场点餐')
  await app.tap('确定')
  await expect(app.toast).toHaveText('请选择菜品!')

  await app.tap('选规格')
  await app.tap('小份')
  await expect(app.button('青花椒')).toBeDisabled()
  await app.tap('选好了')
  await expect(app.toast).toHaveText('请选择规格!')
  // The second tap on 小份 takes it back, which frees 青花椒 for 大份. Two portions at 88.5 make 177.0.
  for (const name of ['小份', '大份', '青花椒', '增加', '增加', '选好了']) await app.tap(name)
  await expectTotal(app, '177.0')

  await openForm(app, '现场点餐')
  await expect(app.text(/用餐日期|订金/)).toHaveCount(0)
  await app.radio('A1').tap()
  next(ORDER, { refuse: '厨房已打烊' })
  await app.tap('提交订单')
  await expect(app.toast).toHaveText('厨房已打烊')
  await expect(app.radio('A1')).toBeChecked()
  await app.tap('返回')
  await expectTotal(app, '177.0')

  await openForm(app, '现场点餐')
  // Waiting for a table shows that the form has its data. Before that, 提交订单 would not order.
  await expect(app.radio('A1')).toBeVisible()
  await app.tap('提交订单')
  await payInWeChat(app)
  await expect(app.text('预约成功')).toBeVisible()
  // Index 1 is the second attempt, as the refused one is counted too. An order on site carries no
  // meal time.
  expect(sent(ORDER)[1]).not.toHaveProperty('useTimeLevel')
  expect(orders[0]).toMatchObject({
    isBook: '0',
    oi_SellMoney: '17700',
    OrderDetailList: [{ TypeName: '炭火烤鱼（大份 青花椒）', TypeCount: '2' }],
  })
})

test('a guest logs in on the way and books a free table, after booking data that failed once', async ({ app }) => {
  const coupon = give('尝鲜立减券')
  await openRestaurant(app, false)
  await expect(app.text('江畔渔家河鲜馆')).toBeVisible()
  await app.tap('预约')
  await logIn(app)
  // Queued after the login, so that it hits the form's own request for dates and tables.
  next('StoreFront/BookPage', { status: 500 })
  await openForm(app, '预约')
  await expect(app.text('用餐日期获取失败')).toBeVisible()
  // With the dates missing this tap orders nothing: it fetches them again, and the checked 午餐
  // shows that they came.
  await app.tap('提交订单')
  await expect(app.toast).toHaveText('获取数据中...')
  await expect(app.radio('午餐')).toBeChecked()
  await expect(app.button('优惠券')).toHaveText('优惠券')

  // A table without dishes costs nothing, so no payment follows, and the coupon the user holds
  // must stay unused.
  await app.tap('提交订单')
  await expect(app.text('预约成功')).toBeVisible()
  expect(orders[0]).toMatchObject({ oi_OrderStatus: '1', oi_SellMoney: '0', isBook: '1' })
  expect(coupon.IsUse).toBe('0')
})

test('a table that was booked without dishes can be given back, and is free again', async ({ app }) => {
  await openRestaurant(app)
  await expect(app.text('江畔渔家河鲜馆')).toBeVisible()
  await openForm(app, '预约')
  await app.radio('A2').tap()
  await app.tap('提交订单')
  await app.tap('确定')
  await cards(app).first().getByText('江畔渔家河鲜馆').tap()
  await expect(app.text('美食订单详情')).toBeVisible()
  await app.tap('退款')
  await answer(app, '是否对该订单申请退款!')
  await expect(app.toast).toHaveText('退款成功')
  await expect(cards(app).first()).toContainText('已退款')
  await app.tap('返回')
  // The form was left open beneath the orders. It must offer the table again once the refund has
  // freed it.
  await expect(app.radio('A2')).toBeVisible()
})

test('the tables are those of the chosen date and time, and one that is not free then is dropped', async ({ app }) => {
  await openRestaurant(app)
  await expect(app.text('江畔渔家河鲜馆')).toBeVisible()
  await openForm(app, '预约')
  await app.radio('A2').tap()
  await app.radio('晚餐').tap()
  // The table is free for today's dinner too, so a change of meal keeps it. For tomorrow's dinner
  // it is not, and it goes.
  await expect(app.radio('A2')).toBeChecked()
  await app.tap(day(1))
  await expect(app.radio('晚餐')).toBeChecked()
  await expect(app.radio('A2')).toBeHidden()

  await app.radio('夜宵').tap()
  await app.tap('更多日期')
  await app.tap(day(4))
  await expect(app.radio('午餐')).toBeChecked()
  // A2 is on offer again on this day but comes back unchosen: a table that was dropped is not
  // picked up again.
  await expect(app.radio('A2')).not.toBeChecked()
  await expect(app.text('已选房间/餐桌：')).toBeHidden()
})

test('a table that another guest was quicker to book is no longer offered', async ({ app }) => {
  await openRestaurant(app)
  await expect(app.text('江畔渔家河鲜馆')).toBeVisible()
  await openForm(app, '预约')
  await app.radio('A2').tap()
  // Table 111 is A2 and meal 1 is lunch. It is taken after the guest chose it, so the form still
  // believes it to be free.
  heldTables.another = keyOf(RIVERSIDE, day(), 1, 111)
  await app.tap('提交订单')
  await expect(app.toast).toHaveText('该餐桌已被预订，请另选一桌')
  await expect(app.radio('A2')).toBeHidden()
  await expect(app.text('已选房间/餐桌：')).toBeHidden()
  await app.tap('提交订单')
  await expect(app.toast).toHaveText('请重新选择餐桌')
  // The second tap was stopped in the form, which wants a new choice before it orders again.
  expect(sent(ORDER)).toHaveLength(1)
  await app.radio('A3').tap()
  await app.tap('提交订单')
  await expect(app.text('预约成功')).toBeVisible()
})

// In the last case the order is made but its reply is lost, so it is found and paid in the order
// list.
for (const [button, mishap] of [
  ['预约', {}],
  ['现场点餐', {}],
  ['预约', { lose: true }],
] as const)
  test(`a table that one's own order takes is not called taken: ${button} ${JSON.stringify(mishap)}`, async ({
    app,
  }) => {
    await openRestaurant(app)
    await add(app, '招牌江团')
    await openForm(app, button)
    await app.radio('A2').tap()
    next(ORDER, mishap)
    await app.tap('提交订单')
    if ('lose' in mishap) {
      await app.tap('查看订单')
      await cards(app).first().getByRole('button', { name: '立即支付' }).tap()
      await answer(app, '是否立即支付该订单!')
    }
    await payInWeChat(app)
    // From the order list the way back is 返回. After a payment on the pay page it is 取消 in the
    // closing question.
    await app.tap('lose' in mishap ? '返回' : '取消')
    await expect(app.radio('A2')).toBeHidden()
    await expect(app.text('原选餐桌已不可订')).toBeHidden()
    // Nor does a second order go without a table unnoticed.
    await app.tap('提交订单')
    await expect(app.toast).toHaveText('请重新选择餐桌')
  })

for (const button of ['预约', '现场点餐'] as const)
  test(`a meal whose last table one's own order takes may go without a word about it: ${button}`, async ({ app }) => {
    await openRestaurant(app)
    await add(app, '招牌江团')
    await openForm(app, button)
    await app.radio('A3').tap()
    await app.tap('提交订单')
    await expectPayPage(app)
    // The first meal disappears between order and payment, as it would when its last table goes.
    // Back on the form neither table nor meal is there, and still no warning may appear.
    meals.shift()
    await payInWeChat(app)
    await app.tap('取消')
    await expect(app.radio('A3')).toBeHidden()
    await expect(app.text('原选餐桌已不可订')).toBeHidden()
    // The form for ordering on site shows no dates, so there is no other day to turn to.
    if (button === '现场点餐') return
    await app.tap(day(1))
    await expect(app.radio('晚餐')).toBeChecked()
    await expect(app.text('原选餐桌已不可订')).toBeHidden()
  })

test('who leaves a table unpaid for another meal is told that it is not free then', async ({ app }) => {
  await openRestaurant(app)
  await add(app, '招牌江团')
  await openForm(app, '预约')
  await app.radio('A3').tap()
  await app.tap('提交订单')
  await leaveUnpaid(app)
  // The unpaid order holds the table for this meal, and the form goes on showing it as chosen. For
  // dinner it is not free, and there the guest must be told.
  await expect(app.radio('A3')).toBeChecked()
  await app.radio('晚餐').tap()
  await expect(app.text('原选餐桌已不可订，请重新选择')).toBeVisible()
})

test('who loses the last table of a meal may order on site without one, but not unawares', async ({ app }) => {
  await openRestaurant(app)
  await add(app, '招牌江团')
  await openForm(app, '现场点餐')
  await app.radio('A2').tap()
  // Takes the lunch tables 110 to 212 for today, among them A2, which is 111.
  for (let table = 110; table < 213; table++) heldTables[table] = keyOf(RIVERSIDE, day(), 1, table)
  // The first message answers the order that was sent. The second comes from the form, once it has
  // found no table left, and sends nothing.
  for (const told of ['该餐桌已被预订，请另选一桌', '原选餐桌已不可订，已无其他餐桌']) {
    await app.tap('提交订单')
    await expect(app.toast).toHaveText(told)
  }
  await app.tap('不选餐桌')
  await app.tap('提交订单')
  await payInWeChat(app)
  // Two orders for three taps: the one with the lost table, and the one after the guest agreed to
  // go without.
  expect(sent(ORDER).map(({ tableArray }) => tableArray)).toEqual([['111'], []])
})

/**
 * Builds a reply for StoreFront/BookPage. The two lists run side by side, one label for each day,
 * and an empty list stands for a restaurant with no dates.
 */
const offering = (newDataTimeList: object[], choseDateList = newDataTimeList.map((): string | null => '日期')) => ({
  body: JSON.stringify({ resultcode: '200', data: { choseDateList, newDataTimeList } }),
})

test('a time that is no longer offered after a refusal is not exchanged for another', async ({ app }) => {
  await openRestaurant(app)
  await expect(app.text('江畔渔家河鲜馆')).toBeVisible()
  await openForm(app, '预约')
  await app.radio('晚餐').tap()
  next(ORDER, { refuse: '该时段不可预订' })
  // Queued together with the refusal, because the form loads its dates again as soon as it is
  // refused. Lunch alone is left, and it must not be chosen in place of dinner.
  next('StoreFront/BookPage', offering([{ u: day(), dataArray: [{ Id: 1, TypeName: '午餐' }] }]))
  await app.tap('提交订单')
  await expect(app.radio('晚餐')).toBeHidden()
  await app.tap('提交订单')
  await expect(app.toast).toHaveText('请选择用餐时间')
  expect(sent(ORDER)).toHaveLength(1)
})

test('a day that is full after a refusal is not exchanged for another, also after a look at another app', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await openRestaurant(app)
  await expect(app.text('江畔渔家河鲜馆')).toBeVisible()
  await openForm(app, '预约')
  await app.tap(day(1))
  await app.radio('晚餐').tap()
  next(ORDER, { refuse: '该日已订满' })
  next('StoreFront/BookPage', offering([]))
  await app.tap('提交订单')
  await expect(app.text('暂无可订日期')).toBeVisible()

  // The days are back except the one that was full. The form must ask for a date and not slip to
  // the next one.
  next('StoreFront/BookPage', offering(bookableDates(RIVERSIDE).filter(({ u }) => u !== day(1))))
  await page.clock.fastForward('02:00')
  await comeBack(app)
  await expect(app.button(day(2))).toBeVisible()
  await app.tap('提交订单')
  await expect(app.toast).toHaveText('请选择用餐日期')
  expect(sent(ORDER)).toHaveLength(1)
  await app.tap(day(2))
  // The meal chosen before the refusal is remembered, although the day it was chosen for is gone.
  await expect(app.radio('晚餐')).toBeChecked()
})

test('a meal that is over cannot be booked, also when it ends with the form open', async ({ app, page }) => {
  await page.clock.install({ time: `${day()}T13:59:30+08:00` })
  await openRestaurant(app)
  // Set after `openRestaurant`, which moves the end of each meal to midnight. From 13:59:30 one
  // minute leads to 14:00:30, just past this end.
  meals[0]!.EndTime = '14:00'
  await expect(app.text('江畔渔家河鲜馆')).toBeVisible()
  await openForm(app, '预约')
  await expect(app.radio('午餐')).toBeChecked()
  await page.clock.fastForward('01:00')
  await expect(app.radio('午餐')).toBeDisabled()
  await app.tap('提交订单')
  await expect(app.toast).toHaveText('请选择用餐时间')
  await app.tap('返回')
  // The open form leaves the guest without a meal, while a form that is opened anew starts with
  // the next one.
  await openForm(app, '预约')
  await expect(app.radio('晚餐')).toBeChecked()
})

test('a day from the list of all dates is the tapped one, also when midnight has passed over it', async ({
  app,
  page,
}) => {
  await page.clock.install()
  await openRestaurant(app)
  await expect(app.text('江畔渔家河鲜馆')).toBeVisible()
  const dates = bookableDates(RIVERSIDE)
  // Today has no label and the other days have one of their own, so the tap below can be aimed at
  // one exact entry in the list.
  next('StoreFront/BookPage', offering(dates, [null, ...dates.slice(1).map(({ u }) => `${u}可订`)]))
  await openForm(app, '预约')
  await app.tap('更多日期')
  // The form behind has a button for today too.
  await expect(app.button(`${day(2)}可订`)).toBeVisible()
  // Listens before the clock jumps, as the new day makes the form load again at once.
  const reload = page.waitForResponse('**/StoreFront/BookPage')
  await page.clock.fastForward('24:00:00')
  await (await reload).finished()
  await app.tap(`${day(2)}可订`)
  await app.tap('提交订单')
  await expect(app.text('预约成功')).toBeVisible()
  // `day` runs outside the page, whose clock alone was moved, so day 2 is still the date that was
  // tapped.
  expect(sent(ORDER)).toMatchObject([{ use_date: day(2) }])
})

test('dishes that are ordered on site after a night with the form open are for the new day', async ({ app, page }) => {
  await page.clock.install()
  await openRestaurant(app)
  await add(app, '招牌江团')
  await openForm(app, '现场点餐')
  await app.radio('A1').tap()
  const reload = page.waitForResponse('**/StoreFront/BookPage')
  await page.clock.fastForward('24:00:00')
  await (await reload).finished()
  await app.tap('提交订单')
  await expectPayPage(app)
  // The page has moved on by a day, so its today is day 1 here. The chosen table, A1, is kept.
  expect(sent(ORDER)).toMatchObject([{ use_date: day(1), tableArray: ['110'] }])
})

test('"预约" that is missing for want of a reply can be asked for again', async ({ app }) => {
  next('NoPowerApi/GetOrganCustomConfig', { drop: true })
  await openRestaurant(app)
  await app.tap('预约信息获取失败，点击重试')
  await openForm(app, '预约')
})

test('a restaurant that offers no dates says so', async ({ app }) => {
  await openRestaurant(app)
  await add(app, '招牌江团')
  for (const button of ['现场点餐', '预约'] as const) {
    // Queued anew in each round, as it serves one request.
    next('StoreFront/BookPage', offering([]))
    await openForm(app, button)
    await expect(app.text('暂无数据')).toHaveCount(3)
    await app.tap('提交订单')
    await expect(app.toast).toHaveText('该商家暂无可订的日期和餐桌')
    await app.tap('返回')
  }
})

test('a coupon that would take off more than the dishes cost cannot be chosen', async ({ app }) => {
  // The dish meets the minimum of 10 yuan, but 80 off would be more than it costs.
  giveCoupon(anOffer(3001, '大额满减券', fullReduction(10, 80, 80)))
  await openRestaurant(app)
  await add(app, '酸菜黄辣丁')
  await openForm(app, '现场点餐')
  await app.button('优惠券').tap()
  await expect(app.radio('满10元,减80元')).toBeDisabled()
})
