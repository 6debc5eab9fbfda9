/*
 * Drives the hotel order form in a running app, from the room list through the fees to payment,
 * against a sandbox that answers its requests. The tests share the sandbox's data: they change
 * prices, rooms, coupons and travellers directly, then compare the screen with what was sent and
 * what order was stored. A reply is replaced with `next` or kept back with `hold`, and both have
 * to be set before the app makes the request they are meant for. `order` taps 下订单 twice, once to
 * open the fees and once to submit, so a lone tap on 下订单 follows where the fees are already open.
 */
import { giveCoupon, heldCoupons, offers } from '../../sandbox/coupons'
import { roomTypesOf } from '../../sandbox/hotels/roomTypes'
import { takeRoom } from '../../sandbox/hotels/vacancies'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { day } from '../../sandbox/kit/time'
import { READY } from '../../sandbox/kit/users'
import { travellers } from '../../sandbox/travellers'
import { logIn } from '../support/account'
import { comeBack, tapOnAndOn } from '../support/fingers'
import { expect, test } from '../support/test'
import { expectPayPage, leaveUnpaid, payInWeChat } from '../support/wechat'
import { book, chooseStay, guest, openHotel, order, RIVER_CITY, roomRow, SPA, tapBook, typeGuest } from './support'

/**
 * With nothing sent yet, `at(-1)` gives undefined; the `!` quiets the type checker only. The
 * double-tap test relies on that undefined.
 */
const lastForm = () => sent('UserOrder/UnifiedOrder').at(-1)!

test('two rooms with two guests are paid and found in the orders', async ({ app }) => {
  await openHotel(app)
  await book(app, '高级大床房')
  await app.tap('增加')
  await order(app)
  await expect(app.toast).toHaveText('请填写完整入住人！')
  // The refused order leaves the fees open. They are closed here because the next `order` starts
  // with the tap that opens them.
  await app.tap('关闭')
  await typeGuest(app, 2, '张三', '123')
  await order(app)
  await expect(app.toast).toHaveText('张三的身份证信息未填写完整！')
  // Two rooms for one night at ￥288.0 each.
  await expect(app.text('共￥576.0')).toBeVisible()
  await app.tap('关闭')

  // The trailing space is deliberate: the form sent below has to carry the name without it.
  await typeGuest(app, 2, '张三 ')
  await order(app)
  await expect(app.text('￥576.0')).toBeVisible()
  await payInWeChat(app)
  // Joining the keys pins their order as well as their names, so an added, missing or moved field
  // fails here.
  expect(Object.keys(lastForm()).join(' ')).toBe(
    'token SysType user_discount_id storeId connectName connectTelephone use_date LeaveDate KeepDateTime card_type card_no RoomTypeArray personInfo isHotel',
  )
  // `toMatchObject` ignores extra fields in an object but not extra elements in an array, so
  // exactly two guests must be sent. The first brings the saved phone, the typed one an empty
  // string.
  expect(lastForm()).toMatchObject({
    RoomTypeArray: [{ RoomCount: 2, RoomTypeName: '高级大床房', RoomArray: [], RoomInfoArray: [] }],
    personInfo: [
      { ts_ot_Name: '林小满', ts_ot_CertNo: '510502199305210828', ts_to_od_Phone: READY.phone },
      { ts_ot_Name: '张三', ts_to_od_Phone: '' },
    ],
  })
  await app.tap('确定')
  await expect(app.top.getByRole('article').first()).toContainText('江城国际大酒店高级大床房')
  await app.tap('返回')
  await expect(app.text('入住信息')).toBeVisible()
  await app.tap('返回')
  // Eight rooms of this type are free at first, as the test of the typed count shows, and the two
  // just paid for leave six.
  await expect(roomRow(app, '高级大床房')).toContainText('仅剩6间')
})

test('a slow double tap on 下订单 opens the fees and orders nothing', async ({ app }) => {
  await openHotel(app)
  await book(app, '高级大床房')
  // Opening and submitting share one label, so a second tap close behind the first could pass for
  // the confirmation.
  await tapOnAndOn(app, app.button('下订单'), 400)
  await expect(app.text('费用明细')).toBeVisible()
  await app.tap('关闭')
  expect(lastForm()).toBeUndefined()
})

test('of the rooms chosen online one is taken: another is chosen, and the guests stay', async ({ app }) => {
  await openHotel(app)
  await book(app, '观景大床房')
  await app.tap('在线选房')
  await app.tap('确认选房')
  await expect(app.toast).toHaveText('请至少选择一间房！')
  await app.tab('7楼').tap()
  await app.checkbox('8702').tap()
  await app.tab('别院').tap()
  await app.checkbox('6101').tap()
  await app.tap('确认选房')
  await typeGuest(app, 2, '张三')

  // The room is taken after it was chosen, so the app still holds a list in which 6101 is free and
  // learns otherwise only from the refused order.
  takeRoom(roomTypesOf(2001)[2]!, 6101)
  await order(app)
  await expect(app.text('当前房间已被其他客人占用，请选择其他房间！')).toBeVisible()
  await app.tap('确定')
  await app.tap('在线选房')
  // Of 8702 and 6101 only the lost one is dropped; the other stays chosen.
  await expect(app.text('您已选 1 间')).toBeVisible()
  await app.tab('别院').tap()
  await expect(app.checkbox('6101')).toHaveCount(0)
  await app.checkbox('6102').tap()
  await app.tap('确认选房')
  // One room was left for a while, yet the second guest's typing has to be there again once two
  // are chosen.
  await expect(guest(app, 2).name).toHaveValue('张三')

  await order(app)
  await payInWeChat(app)
  // Each entry joins building, floor and room. 6102 takes the place of 6101, behind the room that
  // was kept.
  expect(lastForm().RoomTypeArray[0].RoomInfoArray).toEqual(['主楼-7楼-8702', '别院-1楼-6102'])
  expect(orders[0]).toMatchObject({ oi_SellMoney: '89600', OrderDetailList: [{ RoomId: '8702' }, { RoomId: '6102' }] })
})

test('the floor in view stays when one below it is sold out meanwhile', async ({ app, page }) => {
  // The clock is replaced before the app opens, so that the app's timers run on it and can be
  // moved forward.
  await page.clock.install()
  await openHotel(app)
  await book(app, '观景大床房')
  await app.tap('在线选房')
  await app.tab('7楼').tap()
  // These four are all the rooms on offer on 5楼, so its tab vanishes and 7楼 moves up one place. A
  // view remembered by position would now show something else.
  for (const number of [8501, 8502, 8503, 8504]) takeRoom(roomTypesOf(2001)[2]!, number)
  await page.clock.fastForward('02:00')
  await comeBack(app)
  await expect(app.tab('5楼')).toHaveCount(0)
  await expect(app.checkbox('8701')).toBeVisible()
})

test('every floor can be looked at, though the service names none by an id', async ({ app }) => {
  // The floors get a name but no Id. Were they told apart by Id, all would compare equal as
  // undefined and a tap on a tab could not single one out.
  const floor = (Name: string, room: number) => ({ Name, children: [{ Id: room, Name: `${room}` }] })
  const roomDataList = [
    { Name: '主楼', children: [floor('5楼', 8501), floor('7楼', 8701)] },
    { Name: '别院', children: [floor('1楼', 6101)] },
  ]
  await openHotel(app)
  // Queued after the hotel page has opened and before the form asks, so that the form's request
  // gets this reply.
  next('HotelApi/GetRoomTypeDateFreeRoom', { body: JSON.stringify({ resultcode: '200', data: { roomDataList } }) })
  await book(app, '观景大床房')
  await app.tap('在线选房')
  await app.tab('7楼').tap()
  await expect(app.checkbox('8701')).toBeVisible()
  await app.tab('别院').tap()
  await expect(app.checkbox('6101')).toBeVisible()
})

for (const mishap of [{ drop: true }, { refuse: '系统繁忙' }] as const)
  test(`rooms to choose from that have not come can be asked for again: ${JSON.stringify(mishap)}`, async ({ app }) => {
    const FREE_ROOMS = 'HotelApi/GetRoomTypeDateFreeRoom'
    await openHotel(app)
    next(FREE_ROOMS, mishap)
    await book(app, '观景大床房')
    const retry = app.button('可选房间获取失败')
    await expect(retry).toBeVisible()
    // Keeps the second reply back; otherwise the loading text might be gone before it could be
    // seen.
    const release = hold(FREE_ROOMS)
    await retry.tap()
    await expect(app.text('获取数据中')).toBeVisible()
    release()
    await expect(app.button('在线选房')).toBeVisible()
  })

test('a coupon pays for the room, once', async ({ app }) => {
  await openHotel(app, SPA)
  await app.button('面额120元').tap()
  await expect(app.text('已领取')).toBeVisible()
  await book(app, '特惠单人间')
  await app.tap('优惠券')
  await app.radio('面额120元').tap()
  await app.button('明细').tap()
  // The coupon is worth 120 but saves 119.0, the price of the room: a saving stops at the price,
  // so the order comes to 0 and not to minus 1.
  await expect(app.text('立减优惠劵：￥119.0元')).toBeVisible()
  // One tap is enough, as 明细 has already opened the fees.
  await app.tap('下订单')
  await expect(app.text('预约成功')).toBeVisible()
  // With nothing left to pay the order is stored at once, and no WeChat payment is gone through.
  expect(orders[0]).toMatchObject({ oi_OrderStatus: '1', oi_SellMoney: '0', discount_id: heldCoupons[0]!.Id })
  expect(Object.keys(sent('UserOrder/OrderPay')[0]!).join(' ')).toBe(
    'token pay_type order_id orderNo ReturnUrl operType openId pay_code',
  )
  await app.tap('取消')
  // The used coupon no longer counts, so the form is back at the full price.
  await expect(app.button('明细')).toContainText('￥119.0')
})

test('a coupon that still saves something is named, though one room alone would not allow it', async ({ app }) => {
  giveCoupon(offers.find(({ Name }) => Name === '江城九折券')!)
  await openHotel(app)
  await book(app, '高级大床房')
  await expect(app.text('无可用')).toBeVisible()
  await app.tap('增加')
  await app.tap('优惠券')
  await app.radio('打9折').tap()
  await app.tap('减少')
  // 288 × 0.9 = 259.2. The coupon was chosen for two rooms at 576 and stays in force for one,
  // although one room offered 无可用 before.
  await expect(app.button('明细')).toContainText('￥259.2')
  await expect(app.text('9折')).toBeVisible()
})

test('a guest changes the dates, logs in on the way and books one of two hourly rates for a room', async ({ app }) => {
  const [shorter, hourly] = roomTypesOf(2001).slice(-2)
  // Both rates now share one Id, so the Id alone cannot tell which was tapped. `HourRuleId` in the
  // form must be 4, not the 2 given here.
  Object.assign(shorter!, { Id: hourly!.Id, Name: '2小时钟点房', RuleId: 2, StardandPrice: 5800 })
  await app.open('HotelDetailsPage', { id: RIVER_CITY })
  await chooseStay(app, 3, 5)
  await expect(app.text('共2晚')).toBeVisible()
  await tapBook(app, '4小时钟点房')
  await logIn(app)
  // The first tap led to the login, so the room is booked again. The dates chosen before it must
  // have survived: two nights at 88 make 176.0.
  await book(app, '4小时钟点房')
  await expect(app.button('明细')).toContainText('￥176.0')
  await order(app)
  await payInWeChat(app)
  expect(lastForm()).toMatchObject({ HourRuleId: '4', use_date: day(3), LeaveDate: day(5) })
})

test('a stay whose day has passed moves to today, at the price of today, and the guest is told', async ({
  app,
  page,
}) => {
  // Moves the page's time only. `day()` in the test still counts from the real today, which is why
  // the last order is expected at `day(2)` after two jumps of 24 hours.
  await page.clock.install()
  await openHotel(app)
  await book(app, '高级大床房')
  await order(app)
  await expectPayPage(app)
  roomTypesOf(2001)[0]!.StardandPrice = 30000
  // Holds the new prices back, so that an order can be tried while the old price is outdated and
  // the new one unknown.
  const release = hold('SearchHotelRoom')
  await page.clock.fastForward('24:00:00')
  await leaveUnpaid(app)
  await expect(app.text('日期已过，已改为今日入住')).toBeVisible()
  await order(app)
  await expect(app.toast).toHaveText('获取数据中...')
  release()
  await expect(app.text('共￥300.0')).toBeVisible()

  // Whoever has read the fees of one night orders no other.
  await page.clock.fastForward('24:00:00')
  await expect(app.text('日期已过，已改为今日入住')).toBeVisible()
  await expect(app.button('明细')).toContainText('￥300.0')
  await order(app)
  await payInWeChat(app)
  // Exactly two forms: the attempt made during loading sent none.
  expect(sent('UserOrder/UnifiedOrder')).toMatchObject([
    { use_date: day(), LeaveDate: day(1) },
    { use_date: day(2), LeaveDate: day(3) },
  ])
})

test('saved travellers never overwrite typing, come once, and keep their phones to themselves', async ({ app }) => {
  const pick = async (name: string) => {
    await app.tap('选择常用游客')
    await app.radio(name).tap()
    await app.tap('确定')
  }
  await openHotel(app)
  const release = hold('UsualConnect/Select')
  // `tapBook` instead of `book`, which would wait for the saved traveller's name while the
  // travellers are still held back.
  await tapBook(app, '特惠单人间')
  await typeGuest(app, 1, '张三')
  // The travellers arrive after 张三 was typed and must not replace him.
  release()
  await app.tap('增加')
  await pick('陈知行')
  await expect(guest(app, 2).certNo).toHaveValue('510104199111083518')
  await pick('陈知行')
  await expect(app.toast).toHaveText('重复的游客!')
  await app.tap('增加')
  await expect(app.button('增加')).toBeDisabled()
  await pick('林小满')
  // The third guest is first picked and then typed over, so the phone that came with 林小满 must not
  // be sent with 李四.
  await typeGuest(app, 3, '李四')

  await order(app)
  await expect(app.text('支付金额')).toBeVisible()
  expect(orders[0]).toMatchObject({
    name: '张三',
    TourPersonList: [{ Name: '张三' }, { Name: '陈知行' }, { Name: '李四' }],
  })
  // The phones in guest order: typed, picked, typed over. Only the picked guest has one.
  expect(lastForm().personInfo).toMatchObject(['', '13900139000', ''].map((ts_to_od_Phone) => ({ ts_to_od_Phone })))
})

test('a guest whose phone is corrected in the picker opens the room with it, also if nobody is picked', async ({
  app,
  page,
}) => {
  travellers[0]!.ui_uc_Phone = '13900000000'
  await openHotel(app)
  await book(app, '高级大床房')
  await app.tap('选择常用游客')
  await app.tap('修改林小满')
  await app.fill({ 手机号码: READY.phone })
  const release = hold('UsualConnect/Select')
  await app.tap('提 交')
  await expect(app.text('选择出游人')).toBeVisible()
  await app.tap('返回')
  await order(app)
  await expect(app.toast).toHaveText('获取数据中...')
  // Begins to listen before the release; the request could otherwise finish unnoticed and the wait
  // would run out.
  const reload = page.waitForEvent('requestfinished', (request) => request.url().endsWith('UsualConnect/Select'))
  release()
  await reload
  // The refused attempt left the fees open, so this single tap submits.
  await app.tap('下订单')
  await payInWeChat(app)

  Object.assign(orders[0]!.OrderDetailList[0]!, { GetState: '1', RoomId: '8499' })
  await app.open('BlueLockPage', {}, { user: true })
  await app.tap('江城国际大酒店')
  await expect(app.text(/8499/)).toBeVisible()
})

test('a typed count stays within the free rooms, and one that falls and rises again loses no guest', async ({
  app,
}) => {
  await openHotel(app)
  await book(app, '高级大床房')
  await app.tap('增加')
  await typeGuest(app, 2, '张三')
  await app.fill({ 输入房间数: '' })
  // The count is cut to the eight free rooms, and passing through an empty field must not cost the
  // second guest.
  await app.fill({ 输入房间数: '99999' })
  await expect(app.field('姓名')).toHaveCount(8)
  await expect(guest(app, 2).name).toHaveValue('张三')
  await app.fill({ 输入房间数: '2' })
  await app.tap('减少')
  await expect(app.field('姓名')).toHaveCount(1)
  await app.tap('增加')
  await expect(guest(app, 2).name).toHaveValue('张三')
})

test('a price that cannot be read is not free', async ({ app }) => {
  const type = roomTypesOf(2001)[0]!
  type.StardandPrice = undefined
  await openHotel(app)
  await expect(roomRow(app, '高级大床房')).not.toContainText('￥')
  await book(app, '高级大床房')
  await expect(app.button('明细')).toContainText('￥-')
  // `type` is the sandbox's own object, so the next reply carries this price.
  type.StardandPrice = 30000
  await order(app)
  await expect(app.text('￥300.0')).toBeVisible()
  // The coupon test sees `OrderPay` sent when nothing is left to pay. An empty list here means
  // that the unreadable price was not taken for zero.
  expect(sent('UserOrder/OrderPay')).toEqual([])
})
