/*
 * Checks that the cart keeps its lines, ticks and quantities through deletions, orders, failed
 * loads and changes made on other screens. Lines are put into the sandbox first, then a reply is
 * spoilt right before the step that needs it. The mishaps differ in what they leave behind: `drop`
 * and `refuse` change nothing in the sandbox, while `lose` carries the request out and withholds
 * only the answer. Totals serve as proof of ticks and quantities together, since a lost tick or
 * count would change the sum.
 */
import { next, sent } from '../../sandbox/kit/controls'
import type { App } from '../support/App'
import { pullDown } from '../support/fingers'
import { expect, test } from '../support/test'
import { leaveUnpaid } from '../support/wechat'
import { badge, choose, line, openCart, openProduct, putInCart } from './support'

const CART = 'ShopCar/Select'
const lines = (app: App) => app.top.getByRole('listitem')

test('lines with long ids are deleted and stay so when the reload fails, and a retry keeps ticks and quantities', async ({
  app,
}) => {
  // This id is 2^53 + 1, which a JavaScript number cannot hold: it rounds to 9007199254740992, the
  // id of the next line. Read as a number, it would delete 青梅酒 instead.
  putInCart('桂圆干', 1, '9007199254740993')
  putInCart('青梅酒', 1, '9007199254740992')
  putInCart('茉莉花茶', 3, '17')
  await openProduct(app)
  await openCart(app)
  await app.checkbox('全选').tap()
  // 35.8 + 45.5 + 3 × 9.9 = 111.0.
  await expect(app.text('合计：￥ 111.0')).toBeVisible()
  await app.checkbox('青梅酒').tap()
  await expect(app.checkbox('全选')).not.toBeChecked()

  await app.tap('编辑')
  // Meant for the reload that follows the deletion, so the deletion itself succeeds and the list
  // cannot be fetched afterwards.
  next(CART, { drop: true })
  await app.tap('删除')
  await expect(app.button('点击重试')).toBeVisible()
  await expect(lines(app)).toHaveText([/青梅酒/])
  // The long id goes out as a string with all its digits, the short one as a number.
  expect(sent('ShopCar/Delete')).toMatchObject([{ data: ['9007199254740993', 17] }])

  await app.checkbox('全选').tap()
  // Tick and quantity are changed while the retry is still offered, and have to survive it: 45.5 ×
  // 2 = 91.0.
  await line(app, '青梅酒').getByLabel('增加').tap()
  await app.button('点击重试').tap()
  await expect(app.button('点击重试')).toHaveCount(0)
  await app.tap('编辑')
  await expect(app.checkbox('全选')).toBeChecked()
  await expect(app.text('合计：￥ 91.0')).toBeVisible()
  await app.tap('返回')
  await expect(badge(app)).toHaveText('1')
})

test('a deletion without a reply is looked up, and costs the other lines nothing', async ({ app }) => {
  putInCart('桂圆干')
  putInCart('青梅酒')
  await app.open('HomeOrCartPage', { shopId: '4004' }, { user: true })
  await app.checkbox('桂圆干').tap()
  await line(app, '桂圆干').getByLabel('增加').tap()
  await expect(app.text('合计：￥ 71.6')).toBeVisible()
  await app.checkbox('桂圆干').tap()
  await app.checkbox('青梅酒').tap()
  await app.tap('编辑')
  // The line is deleted but the app is not told, so it has to load the cart again to find out.
  next('ShopCar/Delete', { lose: true })
  await app.tap('删除')
  await expect(lines(app)).toHaveText([/桂圆干/])
  await app.tap('编辑')
  await app.checkbox('桂圆干').tap()
  // 35.8 × 2: the quantity set before the deletion is still there once the line is ticked again.
  await expect(app.text('合计：￥ 71.6')).toBeVisible()
})

test('a failed load is no empty cart, and leaves the badge', async ({ app }) => {
  putInCart('桂圆干')
  await openProduct(app)
  await expect(badge(app)).toHaveText('1')
  // Two failures, because more than one request for the cart follows. With a single one the page
  // might recover before it is looked at.
  next(CART, { status: 500 })
  next(CART, { status: 500 })
  await openCart(app)
  await expect(app.button('重试')).toBeVisible()
  await expect(app.text('购物车还没有商品哦')).toHaveCount(0)
  await app.tap('返回')
  await expect(badge(app)).toHaveText('1')
})

test('a cart that was refused for a moment is back after a pull', async ({ app }) => {
  putInCart('桂圆干')
  // The badge asks too.
  for (let time = 0; time < 2; time++) next(CART, { refuse: '系统繁忙' })
  await app.open('HomeOrCartPage', { shopId: '4004' }, { user: true })
  // Unlike a failed load, a refusal is shown as an empty cart.
  await expect(app.text('购物车还没有商品哦')).toBeVisible()
  await pullDown(app)
  await expect(lines(app)).toHaveText([/桂圆干/])
})

for (const mishap of [{ refuse: '系统繁忙' }, { drop: true }] as const)
  test(`goods go into a cart that cannot be looked at: ${JSON.stringify(mishap)}`, async ({ app }) => {
    putInCart('桂圆干')
    await openProduct(app)
    await expect(badge(app)).toHaveText('1')
    await app.tap('加入购物车')
    // Set once the badge has its number, so that the mishap meets the request made around the
    // adding and not the first one.
    next(CART, mishap)
    await choose(app, '朱红', '标准')
    await expect(app.toast).toHaveText('已加入购物车')
    // The product was added, whatever became of the look at the cart.
    await expect(badge(app)).toHaveText('2')
  })

test('a refused order leaves ticks and quantities; an unpaid one takes its lines', async ({ app }) => {
  putInCart('桂圆干')
  await app.open('HomeOrCartPage', { shopId: '4004' }, { user: true })
  await app.checkbox('桂圆干').tap()
  await app.tap('增加')
  next('UnifiedShopOrder', { refuse: '店铺休息中' })
  await app.tap('结算')
  await expect(app.text('林小满')).toBeVisible()
  await app.tap('立即下单')
  await expect(app.toast).toHaveText('店铺休息中')
  await app.tap('返回')
  // 35.8 × 2 again: the refused order created nothing, so the line stays as it was.
  await expect(app.text('合计：￥ 71.6')).toBeVisible()

  await app.tap('结算')
  await expect(app.text('林小满')).toBeVisible()
  await app.tap('立即下单')
  await leaveUnpaid(app)
  await expect(app.text('确认订单')).toBeVisible()
  await app.tap('返回')
  // Here the order exists although it is unpaid, and its line has left the cart.
  await expect(app.text('购物车还没有商品哦')).toBeVisible()
  await expect(line(app, '桂圆干')).toHaveCount(0)
})

test('lines whose order got no reply are not offered again', async ({ app }) => {
  putInCart('桂圆干')
  putInCart('青梅酒')
  await app.open('HomeOrCartPage', { shopId: '4004' }, { user: true })
  await app.checkbox('桂圆干').tap()
  await app.tap('结算')
  await expect(app.text('林小满')).toBeVisible()
  // The order is made and only its reply is missing. Offering the line again would invite a second
  // order for the same goods.
  next('UnifiedShopOrder', { lose: true })
  await app.tap('立即下单')
  await app.tap('知道了')
  await app.tap('返回')
  // Waits for the cart page to be in view before its lines are read.
  await expect(app.text('为您推荐')).toBeVisible()
  await expect(lines(app)).toHaveText([/青梅酒/])
})

test('a ticked line stays ticked when more of it is added from a recommendation', async ({ app }) => {
  putInCart('合江荔枝')
  await app.open('HomeOrCartPage', { shopId: '4004' }, { user: true })
  await expect(lines(app)).toHaveCount(1)
  await app.checkbox('全选').tap()
  await app.button('合江荔枝').tap()
  await expect(app.text('￥128.0起')).toBeVisible()
  await app.tap('加入购物车')
  await choose(app, '简装')
  await expect(app.toast).toHaveText('已加入购物车')
  await app.tap('返回')
  // 128.0 × 2: the added piece joins the ticked line instead of forming a new one.
  await expect(app.text('合计：￥ 256.0')).toBeVisible()
  await expect(app.checkbox('全选')).toBeChecked()
})

test("another shop's recommendation opens with its own shop", async ({ app }) => {
  await app.open('HomeOrCartPage', { shopId: '4004' }, { user: true })
  await app.button('合江荔枝').tap()
  await expect(app.text('￥128.0起')).toBeVisible()
  await app.tap('店铺')
  // The cart was opened with shop 4004, but the product must lead to the shop it belongs to.
  await expect(app.text('荔乡果园直供店')).toBeVisible()
})

test('the cart follows what is added and deleted on screens above it, and keeps ticks and quantities', async ({
  app,
}) => {
  putInCart('桂圆干')
  putInCart('青梅酒')
  await app.open('HomeOrCartPage', { shopId: '4004' }, { user: true })
  await app.checkbox('桂圆干').tap()
  await line(app, '桂圆干').getByLabel('增加').tap()
  await app.button('合江荔枝').tap()
  await expect(app.text('￥128.0起')).toBeVisible()
  await app.tap('加入购物车')
  // The product does go in, late and without a reply. That is why the toast reads 提交成功 and not
  // 已加入购物车, while the badge still arrives at 3.
  next('ShopCar/Insert', { lose: true, delay: 1500 })
  await choose(app, '礼盒装')
  await expect(app.toast).toHaveText('提交成功')
  await expect(badge(app)).toHaveText('3')

  // A second cart opens above the first, which has to take over the deletion made here.
  await openCart(app)
  await app.checkbox('青梅酒').tap()
  await app.tap('编辑')
  await app.tap('删除')
  await expect(lines(app)).toHaveCount(2)
  // Going back earlier could cut off the reload after the deletion.
  await expect(app.loading).toBeHidden()
  await app.tap('返回')
  await expect(badge(app)).toHaveText('2')
  await app.tap('返回')
  await expect(lines(app)).toHaveText([/合江荔枝.*礼盒装/, /桂圆干.*简装/])
  // Only 桂圆干 is ticked, at 35.8 × 2. The new line came in without a tick and adds nothing.
  await expect(app.text('合计：￥ 71.6')).toBeVisible()
})
