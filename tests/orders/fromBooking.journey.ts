/*
 * Follows a hotel room and a restaurant meal from the booking through payment and use until the
 * order can be reviewed. Both ways join the booking helpers of other areas to the order list
 * through `payAndLook`, which pays and opens the new order. That rests on the newest order being
 * both the first card and `orders[0]`.
 */
import { orders } from '../../sandbox/kit/orders'
import { playOtherSide } from '../../sandbox/kit/otherSide'
import { bluetooth } from '../../sandbox/locks'
import { add, openForm, openRestaurant } from '../food/support'
import { book, openHotel, order } from '../hotels/support'
import type { App } from '../support/App'
import { fakeCamera } from '../support/camera'
import { expect, test } from '../support/test'
import { payInWeChat } from '../support/wechat'
import { answer, cards, photograph, portionsIn } from './support'

const newest = (app: App) => cards(app).first()

/**
 * Reads `orders[0]` when it is called, so the booking has to be made before.
 */
const openNewest = (app: App) => newest(app).getByText(orders[0]!.oi_OrderName).tap()

async function payAndLook(app: App) {
  await payInWeChat(app)
  await answer(app, '是否立即查看订单!')
  await openNewest(app)
}

test.use({ permissions: ['camera', 'microphone'] })

test('a room is booked, entered, unlocked and left', async ({ app, page }) => {
  test.slow()
  await fakeCamera(page)
  await openHotel(app)
  await book(app, '高级大床房')
  await order(app)
  await payAndLook(app)
  await app.tap('一键入住')
  await photograph(app, '人像面')
  await photograph(app, '国徽面')
  await app.tap('下一步')
  // The longer limit leaves time for the face to be compared before the list returns.
  await expect(newest(app)).toContainText('已确认', { timeout: 20_000 })

  await openNewest(app)
  // This button leads to the lock screen; the one of the same name there sends the command.
  await app.tap('开锁')
  await expect(app.text(`高级大床房/${orders[0]!.OrderDetailList[0]!.RoomId}`)).toBeVisible()
  await app.tap('开锁')
  await expect.poll(() => bluetooth.written).toHaveLength(1)
  await app.tap('返回')
  await app.tap('退房')
  // The dialog's confirming button has a label of its own here and is therefore named.
  await answer(app, '是否立即退房?', '立即退房')
  await expect(newest(app).getByRole('button', { name: '点评' })).toBeVisible()
})

for (const way of ['现场点餐', '预约'] as const)
  test(`a meal ordered by ${way} names its table, is served and can be reviewed`, async ({ app }) => {
    await openRestaurant(app)
    await add(app, '酸菜黄辣丁')
    await openForm(app, way)
    await app.radio('A1').tap()
    await app.tap('提交订单')
    await payAndLook(app)
    await expect(app.text('一楼-大厅靠窗区-A1')).toBeVisible()
    await expect(app.button('点餐/加菜')).toBeVisible()

    // Three moves of the other side take the dish as far as 已出菜. They happen in the sandbox alone,
    // so the page has to be refreshed to show them.
    for (let step = 0; step < 3; step++) playOtherSide()
    await app.tap('刷新')
    await expect(portionsIn(app, '已出菜')).toHaveText([/酸菜黄辣丁/])
    await app.tap('返回')
    await expect(newest(app).getByRole('button', { name: '点评' })).toBeVisible()
  })
