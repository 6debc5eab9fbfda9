/*
 * Walks through shop search and a shop's product page, with the sandbox answering for the
 * services. Replies that are to differ are queued with `next` under a part of the request's path,
 * before the tap or opening that sends the request. The outcome is read from the screen, and in
 * the search test also from what `sent` has collected.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { expect, test } from '../support/test'
import { line } from './support'

test('a nearby shop is found, and keeps its count when a page fails', async ({ app }) => {
  await app.open('TheStorePage', {}, { user: true })
  await app.expectRows(4)
  await app.tap('搜索')
  await app.field('请输入搜索关键词').fill('伞')
  await app.expectRows(1)
  // The empty entry leaves the first page as it is, so the refusal meets the second: 10 rows stay,
  // the total still reads 12, and the reload brings the missing 2.
  next('GetProductList', {})
  next('GetProductList', { refuse: '系统繁忙' })
  await app.button('伞乡手作铺').tap()
  await app.expectRows(10)
  await app.scrollToEnd()
  await expect(app.toast).toHaveText('系统繁忙')
  await expect(app.text('共12款')).toBeVisible()
  await app.tap('点击重新加载')
  await app.expectRows(12)
  const found = { OperType: '1', ShopId: '4004', KeyWord: '伞' }
  await expect.poll(() => sent('UserLocus/Insert')).toMatchObject([{ data: found }])
})

test('a product without specifications opens no sheet, and the panel leads home', async ({ app }) => {
  next('SelectSellStyle', { body: JSON.stringify({ resultcode: '200', data: {} }) })
  await app.open('CommodityListPgae', { shopId: '4001' }, { user: true })
  await line(app, '带绿荔枝礼盒').getByLabel('加入购物车').tap()
  await expect(app.toast).toHaveText('暂无规格可选！')
  await app.tap('首页')
  await expect(app.tab('首页')).toBeVisible()
  // Going home must clear the product page away, not put another screen on top of it.
  await expect(app.screens).toHaveCount(1)
})

test("the retry of a shop's products brings its header too", async ({ app }) => {
  // Both requests of the page are lost, so the single tap on 重试 has to repeat both; the header
  // proves the first.
  for (const path of ['ShopInfo/Select', 'GetProductList']) next(path, { drop: true })
  await app.open('CommodityListPgae', { shopId: '4004' })
  await expect(app.text('请求失败')).toBeVisible()
  await expect(app.text('店铺简介>')).toHaveCount(0)
  await app.tap('重试')
  await expect(app.text('伞乡手作铺')).toBeVisible()
  await expect(app.text('店铺简介>')).toBeVisible()
})

test('a sheet whose stock did not load says so', async ({ app }) => {
  next('SelectOverZero', { refuse: '系统繁忙' })
  await app.open('CommodityListPgae', { shopId: '4004' }, { user: true })
  await line(app, '迷你油纸伞').getByLabel('加入购物车').tap()
  await expect(app.button('黛蓝')).toBeDisabled()
  await expect(app.text('请求失败')).toBeVisible()
})
