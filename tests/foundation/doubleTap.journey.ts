/*
 * Checks that a hasty second tap does no harm where the first one has changed what lies under the
 * finger, and that quick or steady taps that are all meant do count. `tapOnAndOn` repeats a tap at
 * one place at a given pace: 250 is a double tap, 600 a normal rhythm. As most of these tests
 * expect that nothing more happens, they wait a moment in real time before they look.
 */
import { setTimeout as sleep } from 'node:timers/promises'
import { sent } from '../../sandbox/kit/controls'
import { add, openRestaurant } from '../food/support'
import { openChat, rows } from '../message/support'
import { card, openOrders, orderNamed, PAID_STAY } from '../orders/support'
import type { App } from '../support/App'
import { tapOnAndOn } from '../support/fingers'
import { expect, test } from '../support/test'
import { book, CLOUD_SEA, expectAmount, MOON_BAY, openSpot } from '../support/tickets'

/** Time enough for the second tap to show its effect. */
async function expectStill(app: App, text: string) {
  // Without the pause the text would be found at once, before the second tap could have removed
  // it.
  await sleep(500)
  await expect(app.text(text)).toBeVisible()
}

// The ticket is free, so a tap that fell through to the button below would order at once, with no
// payment in between.
test('a double tap on what covers 立即付款 orders nothing', async ({ app }) => {
  await openSpot(app, MOON_BAY)
  await book(app, '市民免费预约票')
  await app.tap('更多日期')
  await tapOnAndOn(app, app.button('确定'), 250)
  await expectStill(app, '填写订单')
  await app.tap('选择')
  await tapOnAndOn(app, app.button('确认'), 250)
  await expectStill(app, '填写订单')
  expect(sent('UserOrder/UnifiedOrder')).toEqual([])
})

test('a double tap on 退款 leaves the question to be read', async ({ app }) => {
  const refund = card(app, PAID_STAY).getByRole('button', { name: '退款' })
  await openOrders(app)
  await app.reach(refund)
  await refund.tap()
  // Measured in a first round, which is then cancelled, to learn where the dialog puts its 确定.
  const confirm = (await app.button('确定').boundingBox())!
  await app.tap('取消')
  const { y } = (await refund.boundingBox())!
  // Scrolls the refund button to the height of that 确定. With the button at 500 and 确定 at 420 the
  // list moves by 80, and the second tap lands on the answer.
  await app.top.locator('.scroll:visible').evaluate((scroller, way) => scroller.scrollBy(0, way), y - confirm.y)

  await tapOnAndOn(app, refund, 250)
  await expectStill(app, '是否退款该订单!')
  await app.tap('确定')
  await expect.poll(() => orderNamed(PAID_STAY).oi_OrderStatus).toBe('8')
})

/**
 * Two ways to leave twice in a row. The second runs inside the page, frame by frame, so that the
 * key is pressed again as soon as the dialog stands there.
 */
const leaveTwice = {
  'a double tap on the back arrow': (app: App) => tapOnAndOn(app, app.button('返回'), 250),
  'a back key that is pressed again as soon as it has had its effect': ({ page }: App) =>
    page.evaluate(async () => {
      history.back()
      while (!document.querySelector('.as-dialog')) await new Promise(requestAnimationFrame)
      history.back()
    }),
}
for (const [name, leave] of Object.entries(leaveTwice))
  test(`${name} closes one screen`, async ({ app }) => {
    await openSpot(app, MOON_BAY)
    await book(app)
    await app.tap('立即付款')
    await expect(app.text('支付金额')).toBeVisible()
    await leave(app)
    await expectStill(app, '订单已生成，请先在“我的订单”中查看')
    await app.tap('知道了')
    // The dialog outlived the second press, and closing it leads to the form: the form was not
    // closed along with the pay page.
    await expectStill(app, '填写订单')
  })

test('each tap on the back arrow closes a screen at a normal pace', async ({ app }) => {
  await app.open('StackTrial')
  for (const page of ['第2页', '第3页', '第4页']) {
    await app.tap('下一页')
    await expect(app.text(page)).toBeVisible()
  }
  // Three taps lead from page 4 to page 1, so at this pace none may be swallowed.
  await tapOnAndOn(app, app.button('返回'), 600, 3)
  await expect(app.text('第1页')).toBeVisible()
})

test('a double tap on 明细 opens the basket, and one beside it calls nobody', async ({ app }) => {
  await openRestaurant(app)
  await add(app, '招牌江团')
  // Adding the dish may have scrolled it out of view.
  await app.button('联系商家').scrollIntoViewIfNeeded()
  // Measured while the button is in the open. The basket will cover this spot, and the first tap
  // there closes it, which leaves the button bare for the second.
  const { x, y } = (await app.button('联系商家').boundingBox())!
  const basket = app.top.getByRole('region', { name: '订单明细' })
  await tapOnAndOn(app, app.button('明细'), 250)
  await expect(basket).toBeVisible()
  await tapOnAndOn(app, [x + 10, y + 10], 250)
  await expect(basket).toBeHidden()
  await expect(app.toast).toHaveCount(0)
})

test('a double tap takes one row out, also where a slow phone hears of it late', async ({ app, page }) => {
  const certList = ['身份证', '护照', '军官证'].map((certTypeName, certType) => ({
    certType: `${certType}`,
    certTypeName,
  }))
  await app.open('AddTheVisitorsPage', { info: { certList } })
  await page.evaluate(() => {
    const dawdle = () => {
      for (const end = performance.now() + 700; performance.now() < end;);
    }
    // Keeps the page busy for 700 ms at the first click, before the app hears of it. The second
    // tap waits in the queue meanwhile and is handled late, when the next row has moved up under
    // the finger.
    addEventListener('click', dawdle, { capture: true, once: true })
  })
  await tapOnAndOn(app, app.button('删除身份证'), 250)
  await expect(app.top.locator('.certificate')).toHaveText([/护照/, /军官证/])
})

test('quick taps on 增加 all count, also in a form that has just opened', async ({ app }) => {
  await openSpot(app, CLOUD_SEA)
  await book(app)
  await tapOnAndOn(app, app.button('增加'), 100, 4)
  // The amount is right only if all four taps have counted.
  await expectAmount(app, '400.0')
})

test('a double tap on 发送 sends once, and does not open what 更多 holds', async ({ app }) => {
  await openChat(app)
  await app.fill({ 输入消息: '到了' })
  await tapOnAndOn(app, app.button('发送'), 250)
  await expect(rows(app).last()).toContainText('到了')
  await sleep(500)
  await expect(app.button('相册')).toBeHidden()
  expect(sent('Api/SendChatMsg')).toHaveLength(1)
  // The button still works for a tap of its own, so the second tap was ignored without disabling
  // it.
  await app.tap('更多')
  await expect(app.button('相册')).toBeVisible()
})
