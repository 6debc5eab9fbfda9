/*
 * Takes goods from the product page to a paid order, by way of the cart or at once, and looks at
 * the sheet where colour, size and quantity are chosen. `choose` taps the given options and
 * confirms the sheet, so a quantity has to be set before it is called. The tests then compare
 * prices, stock and the badge with the order sent to the sandbox. Later ones spoil single replies
 * to see that an unknown price, stock or product is not mistaken for a free, sold-out or ready
 * one.
 */
import { addresses } from '../../sandbox/addresses'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { confirmOrder } from '../../sandbox/kit/merchant'
import { orders } from '../../sandbox/kit/orders'
import { answer } from '../orders/support'
import { logIn } from '../support/account'
import { expect, test } from '../support/test'
import { payInWeChat } from '../support/wechat'
import { pickOnWheels } from '../support/wheels'
import { badge, BOOKMARK, choose, line, openCart, openProduct, putInCart, skuOf, UMBRELLA } from './support'

const ORDER = 'UserOrder/UnifiedShopOrder'

test('a product from the search is added, counted up, paid for and received', async ({ app }) => {
  const red = skuOf('手绘油纸伞', '朱红 标准')
  // One line is in the cart beforehand, so the badge starts at 1 and this line must outlast the
  // order of the other.
  putInCart('桂圆干')
  await app.open('HomeSearchPage', {}, { user: true })
  await app.tab('购物').tap()
  await app.field('请输入搜索关键词').fill('手绘油纸伞')
  await app.button('手绘油纸伞').tap()
  await expect(app.text('￥158.0起')).toBeVisible()
  await expect(badge(app)).toHaveText('1')
  await app.tap('加入购物车')
  await choose(app, '朱红', '标准')
  await expect(badge(app)).toHaveText('2')
  expect(sent('ShopCar/Insert')).toMatchObject([{ data: { ProductKuId: String(red.id), Number: '1' } }])

  await openCart(app)
  await app.tap('结算')
  await expect(app.toast).toHaveText('请选择结算商品')
  await app.checkbox('手绘油纸伞').tap()
  await line(app, '手绘油纸伞').getByLabel('增加').tap()
  // 158.0 × 2. The second piece is added in the cart, after a single one was sent to it.
  await expect(app.text('合计：￥ 316.0')).toBeVisible()
  await app.tap('结算')
  await expect(app.text(/四川省泸州市.*翠岭小区/)).toBeVisible()
  await app.tap('立即下单')
  await payInWeChat(app)
  // An order from the cart carries `fromPlace` 1 and its quantity as a string; one bought at once
  // carries 0 and a number.
  expect(sent(ORDER)).toMatchObject([
    { addressId: '8001', fromPlace: 1, productData: [{ productSkuId: String(red.id), number: '2' }] },
  ])

  // Acts for the merchant, without whom the order would not get as far as 确认收货.
  confirmOrder(orders[0]!)
  await answer(app, '预约成功')
  await app.top.getByRole('article').first().getByText('伞乡手作铺').tap()
  await expect(app.text('手绘油纸伞 朱红 标准')).toBeVisible()
  await app.tap('确认收货')
  await answer(app, '是否确认收货!')
  await expect(app.top.getByRole('article').first()).toContainText('已收货')

  await app.tap('返回')
  await expect(app.text('确认订单')).toBeVisible()
  await app.back()
  await expect(app.top.getByRole('listitem')).toHaveText([/桂圆干/])
  await app.tap('返回')
  await expect(badge(app)).toHaveText('1')
})

test('something free is bought at once, to the first address, of which the service has said 暂无数据', async ({
  app,
}) => {
  // Empties the shared array in place; the sandbox keeps working with the same array, and the
  // address saved below lands in it.
  addresses.length = 0
  next('Receiving/Select', { refuse: '暂无数据' })
  // Queued twice because one `next` serves one request, and the addresses are asked for more than
  // once before the first is saved.
  next('Receiving/Select', { refuse: '暂无数据' })
  await openProduct(app, BOOKMARK)
  await app.tap('立即购买')
  await app.field('输入数量').fill('3')
  await choose(app, '翠竹')
  await expect(app.text('3倍')).toBeVisible()
  await app.tap('立即下单')
  await expect(app.toast).toHaveText('请选择收货地址')

  await app.tap('请添加收获地址')
  await expect(app.text(/暂无/)).toBeVisible()
  await app.tap('添加')
  await app.fill({ 姓名: '周远山', 手机号码: '13700137000', 详细地址: '滨江路8号' })
  await app.button('所在地区').tap()
  await pickOnWheels(app, '四川省', '泸州市', '合江县')
  await app.tap('保存')
  await line(app, '周远山').tap()
  await app.tap('立即下单')
  await expect(app.text('购买成功')).toBeVisible()
  // The address is the one just saved, and 3 is the quantity typed before the choice.
  expect(sent(ORDER)).toMatchObject([{ addressId: addresses[0]!.id, fromPlace: 0, productData: [{ number: 3 }] }])
  expect(Object.keys(sent('OrderPay')[0]!).join(' ')).toBe('token pay_type order_id orderNo ReturnUrl openId pay_code')
  // Being free, the order counts as paid without a visit to WeChat.
  expect(orders[0]).toMatchObject({ oi_OrderStatus: '1', oi_Number: '3' })
})

test('a guest looks round a shop, logs in and buys', async ({ app }) => {
  putInCart('青梅酒')
  const add = (name: string) => line(app, name).getByLabel('加入购物车').tap()
  await app.open('CommodityDetailsPage', UMBRELLA)
  await app.tap('店铺')
  await app.tap('店铺简介>')
  await expect(app.text(/伞乡街26号/)).toBeVisible()
  await app.tap('关闭')
  // Nobody is logged in yet, so the cart must not be asked for.
  expect(sent('ShopCar/Select')).toEqual([])

  await add('迷你油纸伞')
  await logIn(app)
  // The first tap led to the login and added nothing, so it is repeated.
  await add('迷你油纸伞')
  await app.tap('增加')
  await choose(app, '黛蓝', '加大')
  await expect(app.toast).toHaveText('已加入购物车')
  await add('迷你油纸伞')
  // After adding, the options are open again but the quantity of 2 is kept.
  await expect(app.text('选择 颜色 尺寸')).toBeVisible()
  await expect(app.field('输入数量')).toHaveValue('2')
  await app.tap('关闭')
  await app.tap('返回')
  // The badge counts lines, not pieces: one of 青梅酒 and one of two umbrellas make 2, not 3.
  await expect(badge(app)).toHaveText('2')

  await openCart(app)
  await app.checkbox('全选').tap()
  await app.tap('结算')
  await expect(app.text('林小满')).toBeVisible()
  await app.tap('立即下单')
  await expect(app.text('支付金额')).toBeVisible()
  // 45.5 for 青梅酒 and 158.0 for the two small umbrellas.
  await expect(app.text('￥203.5')).toBeVisible()
  await payInWeChat(app)
  await answer(app, '是否立即查看订单!', '取消')
  await app.tap('返回')
  await expect(app.text('购物车还没有商品哦')).toBeVisible()
})

test('price and chips follow the choice, which outlasts the sheet and fits above the keyboard', async ({
  app,
  page,
}) => {
  await openProduct(app)
  await app.tap('立即购买')
  await choose(app, '杏黄')
  // A colour without a size is refused, and the sheet stays open for the steps below.
  await expect(app.toast).toHaveText('请选择规格！')
  await expect(app.button('加大')).toBeDisabled()
  // A second tap on a chosen colour takes it back.
  await app.tap('杏黄')
  await app.tap('黛蓝')
  await expect(app.text('￥ 158.0')).toBeVisible()
  await app.tap('加大')
  await expect(app.text('￥ 198.0')).toBeVisible()
  await expect(app.text('库存 60')).toBeVisible()
  await app.tap('关闭')

  await app.tap('加入购物车')
  // Counting up from an empty field gives 1. Colour and size are not chosen again, as they were
  // kept from the sheet closed above.
  await app.field('输入数量').fill('')
  await app.tap('增加')
  await expect(app.field('输入数量')).toHaveValue('1')
  await app.field('输入数量').fill('100')
  // The low window stands in for a screen half covered by the keyboard.
  await page.setViewportSize({ width: 360, height: 380 })
  for (const part of [app.field('输入数量'), app.button('确定')]) await expect(part).toBeInViewport({ ratio: 1 })
  // 198.0 × 100. The price follows the typed quantity even beyond the stock of 60; only the
  // confirmation refuses it.
  await expect(app.text('￥ 19800.0')).toBeVisible()
  await app.tap('确定')
  await expect(app.toast).toHaveText('手绘油纸伞库存不足，仅剩60件')
  await expect(badge(app)).toHaveCount(0)
})

test('a price that cannot be read is not taken for free', async ({ app }) => {
  // Stock is there but the price is null. Treated as 0, it would end in an immediate purchase
  // instead of the 支付金额 expected below.
  const data = [{ id: skuOf('油纸伞书签', '梅花').id, properties: '41', store_count: 1, sell_price: null }]
  next('SelectOverZero', { body: JSON.stringify({ resultcode: '200', data }) })
  await openProduct(app, BOOKMARK)
  await app.tap('立即购买')
  await choose(app, '梅花')
  await expect(app.text('林小满')).toBeVisible()
  await app.tap('立即下单')
  await expect(app.text('支付金额')).toBeVisible()
})

test('a sold-out product says so, but not before its stock is known', async ({ app }) => {
  // The reply is both replaced and held: before the release the stock is unknown, afterwards it is
  // known to be empty.
  const release = hold('SelectOverZero', { body: JSON.stringify({ resultcode: '200', data: [] }) })
  await openProduct(app, BOOKMARK)
  await app.tap('立即购买')
  await expect(app.text('获取数据中...')).toBeVisible()
  release()
  await expect(app.text('暂时无货')).toBeVisible()
})

test('a product without specifications asks for no choice', async ({ app }) => {
  next('SelectSellStyle', { body: JSON.stringify({ resultcode: '200', data: {} }) })
  await openProduct(app, BOOKMARK)
  await app.tap('立即购买')
  await expect(app.text('暂无规格可选！')).toBeVisible()
  // The pattern is anchored, so only a text that begins with 选择 counts as a prompt; 暂无规格可选 does
  // not.
  await expect(app.text(/^选择/)).toHaveCount(0)
})

test('a product that did not load cannot be bought until it has', async ({ app }) => {
  // Each of the three requests fails once, and what is asked for afterwards gets through.
  for (const path of ['GetProductList', 'SelectSellStyle', 'SelectOverZero']) next(path, { drop: true })
  await app.open('CommodityDetailsPage', UMBRELLA, { user: true })
  await expect(app.button('点击重试')).toBeVisible()
  await app.tap('立即购买')
  await expect(app.toast).toHaveText('获取数据中...')
  // 点击重试 is not tapped: the product must arrive after 立即购买 alone.
  await expect(app.text('￥158.0起')).toBeVisible()
  await app.tap('立即购买')
  await choose(app, '朱红', '加大')
  await expect(app.text('合计：￥188.0')).toBeVisible()
  await expect(line(app, '手绘油纸伞')).toContainText('朱红 加大')
})
