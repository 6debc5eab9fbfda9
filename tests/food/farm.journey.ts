/*
 * Takes farm produce from the shop list through basket and order form to payment, then looks
 * closely at the address on that form. The address tests depend on timing: `hold` keeps back the
 * reply to Receiving/Select until its release is called, which lets a test act while the default
 * address is still on its way. Products and addresses are also changed directly in the sandbox, to
 * show what the app makes of data that moved after it was loaded.
 */
import { addresses } from '../../sandbox/addresses'
import { products } from '../../sandbox/farm/products'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { orders } from '../../sandbox/kit/orders'
import { answer, cards } from '../orders/support'
import { comeBack } from '../support/fingers'
import { card } from '../support/saved'
import { expect, test } from '../support/test'
import { payInWeChat } from '../support/wechat'
import { add, expectTotal, plus, row } from './support'

test('farm produce is bought up to its stock and sent to a chosen address', async ({ app }) => {
  await app.start({ user: true })
  await app.tap('土特产')
  // The list comes in parts: 10 rows at first, and the other 3 once its end is reached.
  await app.expectRows(10)
  await app.scrollToEnd()
  await app.expectRows(13)
  await (await app.reach(app.text('荔乡果园直供店'))).tap()
  await expect(row(app, '带绿荔枝')).toContainText('余3.7斤')
  await add(app, '带绿荔枝', 3)
  // Of 3.7 in stock 3 are in the basket, and the 0.7 left is less than one more.
  await expect(plus(app, '带绿荔枝')).toBeDisabled()
  await expect(plus(app, '妃子笑')).toBeDisabled()
  await add(app, '鲜桂圆')
  await expectTotal(app, '216.50')

  await app.tap('提交订单')
  await app.button('四川省泸州市江阳区江阳中路18号').tap()
  await app.text('人民南路四段27号').tap()
  await app.tap('立即下单')
  await payInWeChat(app)
  await expect(app.text('操作成功')).toBeVisible()

  // The newest order stands first, and its money is in hundredths: 216.50 becomes '21650'.
  expect(orders[0]).toMatchObject({ oi_OrderTypeID: '8', oi_SellMoney: '21650', name: '陈知行' })
  expect(orders[0]!.RecieveAddress).toMatch(/^四川省成都市.+区人民南路四段27号$/)

  await app.tap('确定')
  await cards(app).first().getByText('荔乡果园直供店').tap()
  await expect(app.text(/带绿荔枝/)).toBeVisible()
  await app.tap('确认收货')
  await answer(app, '是否确认收货!')
  await expect(cards(app).first().getByRole('button', { name: '点评' })).toBeVisible()
  await app.tap('返回')
  await app.tap('返回')
  // The stock is down by what was bought: 3.7 − 3 = 0.7.
  await expect(row(app, '带绿荔枝')).toContainText('余0.7斤')
  await expectTotal(app, '216.50')
})

test('the products in view stay there when their category moves', async ({ app, page }) => {
  const first = products.findIndex(({ OrganId }) => OrganId === 4001)
  // Thirty more rows make the category long enough to scroll. They get ids of their own, as they
  // are copies of one product.
  products.push(
    ...Array.from({ length: 30 }, (_, n) => ({
      ...products[first]!,
      Id: 90_000 + n,
      CataId: 3,
      ProductName: `果干${n}号`,
    })),
  )
  // The clock must be in place before the screen opens, or the later jump would not reach the
  // timers it starts.
  await page.clock.install()
  await app.open('AgriculturalDetailsPage', { id: '4001', title: '荔乡果园直供店' }, { user: true })
  await app.tab('干货').tap()
  await app.top.locator('.menu-panes').evaluate((menu) => menu.scrollTo(0, 1000))
  await expect(row(app, '果干12号')).toBeInViewport()
  // A product of another category, put in front of the shop's first one, makes 茶叶 the first tab
  // and moves 干货 along.
  products.splice(first, 0, { ...products[first]!, Id: 91_000, CataId: 2 })
  await page.clock.fastForward('02:00')
  await comeBack(app)
  // The new first tab proves that the fresh list has arrived. Without this wait the row could be
  // found in view in the old list.
  await expect(app.top.getByRole('tab').first()).toHaveText('茶叶')
  await expect(row(app, '果干12号')).toBeInViewport()
})

test('a picture whose address holds a comma is shown', async ({ app }) => {
  // Cut at its comma, this address would fall into two useless halves.
  const PicArray = ['/sandbox/pictures/dish/tea,w_200.webp']
  next('ShopSortList', {
    body: JSON.stringify({ resultcode: '200', data: [{ Id: 4001, Name: '荔乡果园', PicArray }] }),
  })
  await app.open('AgriculturalListPage')
  await expect(app.button('荔乡果园').locator('img')).toHaveAttribute('src', PicArray[0]!)
})

test('nothing is ordered before the default address has come, which holds up nothing else', async ({ app }) => {
  await app.open('AgriculturalDetailsPage', { id: '4001', title: '荔乡果园直供店' }, { user: true })
  await add(app, '鲜桂圆')
  // Held before 提交订单, which opens the form that asks for the address. Until the release, 立即下单
  // answers with a toast and the form stays.
  const release = hold('Receiving/Select')
  await app.tap('提交订单')
  await expect(app.button('获取数据中...')).toBeVisible()
  await app.tap('立即下单')
  await expect(app.toast).toHaveText('获取数据中...')
  release()
  await expect(app.button('林小满')).toBeVisible()
})

test('a default address that comes while the address book is open is kept', async ({ app, page }) => {
  await app.open('AgriculturalDetailsPage', { id: '4001', title: '荔乡果园直供店' }, { user: true })
  await add(app, '鲜桂圆')
  const release = hold('Receiving/Select')
  await app.tap('提交订单')
  await app.tap('获取数据中...')
  await expect(app.text('人民南路四段27号')).toBeVisible()
  // The wait starts before the release, so that the event cannot slip by. It is awaited before
  // going back, so that the reply lands while the address book covers the form.
  const arrived = page.waitForEvent('requestfinished', (request) => request.url().endsWith('Receiving/Select'))
  release()
  await arrived
  await app.back()
  await expect(app.button('林小满')).toBeVisible()
})

test('a chosen address whose phone is corrected is still the one that the parcel goes to', async ({ app }) => {
  await app.open('AgriculturalDetailsPage', { id: '4001', title: '荔乡果园直供店' }, { user: true })
  await add(app, '鲜桂圆')
  await app.tap('提交订单')
  await app.button('林小满').tap()
  await card(app, '陈知行').getByRole('radio').tap()
  await app.button('陈知行').tap()
  await app.tap('修改陈知行')
  // The region shows that the stored address has filled the form. Typing earlier could be
  // overwritten by it.
  await expect(app.button('所在地区')).toContainText('成都市')
  await app.fill({ 手机号码: '13700137000' })
  // Held from before the save until the order form is back, so that a late reply about the default
  // address meets the address that was chosen.
  const release = hold('Receiving/Select')
  await app.tap('保存')
  await expect(card(app, '陈知行')).toBeVisible()
  await app.tap('返回')
  release()

  await app.tap('立即下单')
  await expect(app.text('支付金额')).toBeVisible()
  expect(sent('UserOrder/UnifiedOrder')).toMatchObject([{ expressData: { Name: '陈知行', Telephone: '13700137000' } }])
})

test('an address that was corrected on another phone is taken as the address book shows it', async ({ app }) => {
  await app.open('AgriculturalDetailsPage', { id: '4001', title: '荔乡果园直供店' }, { user: true })
  await add(app, '鲜桂圆')
  await app.tap('提交订单')
  await expect(app.button('林小满')).toBeVisible()
  // Changed after the form has shown the old street. Opening the address book and going back,
  // without choosing anything, must be enough to correct the form.
  addresses.find(({ name }) => name === '林小满')!.address = '滨江路8号'
  await app.button('林小满').tap()
  await expect(card(app, '林小满')).toContainText('滨江路8号')
  await app.back()
  await expect(app.button('林小满')).toContainText('滨江路8号')
})

test('a default address that got no reply is not called missing, and comes at a tap', async ({ app }) => {
  await app.open('AgriculturalDetailsPage', { id: '4001', title: '荔乡果园直供店' }, { user: true })
  await add(app, '鲜桂圆')
  next('Receiving/Select', { drop: true })
  await app.tap('提交订单')
  await app.button('请求失败').tap()
  await expect(app.button('林小满')).toBeVisible()
  // The tap on the failed address fetches it again on the spot and does not lead away to the
  // address book.
  await expect(app.text('确认订单')).toBeVisible()
})
