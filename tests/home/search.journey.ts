/*
 * Searches from the home through five tabs, one for each kind of business, and compares the rows
 * on screen with the request bodies that reached the service. The tabs share one keyword but keep
 * their own rows, so several tests change the keyword in one tab and look at another. next and
 * hold shape the replies for the failing and the overtaken search, and the last tests add a
 * position to get distances.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import type { App } from '../support/App'
import { swipe } from '../support/fingers'
import { expect, test } from '../support/test'

const SPOTS = 'TtWebPage/ListPage'
const HOTELS = 'HotelWebPage/Search'

/**
 * Hidden tabs keep their rows in the document, so without the visible filter they would be counted
 * too.
 */
const rows = (app: App) => app.top.locator('.listing-row:visible')
const type = (app: App, keyword: string) => app.fill({ 请输入搜索关键词: keyword })

test('a guest searches through two pages, finds nothing, clears the field and opens a spot', async ({ app }) => {
  await app.start()
  await app.button('搜目的地').tap()
  await expect(app.field('请输入搜索关键词')).toBeFocused()
  await expect(app.top.getByRole('tab')).toHaveText(['景区', '住宿', '餐饮', '跟团游', '购物'])
  await expect(rows(app).first()).toHaveText(/翠岭云海风景区\s*四川省泸州市方山镇云峰路1号\s*置顶/)

  await app.tab('住宿').tap()
  await expect(rows(app).first()).toContainText('翠岭温泉度假酒店')
  await app.scrollToEnd()
  await app.expectRows(17)
  // Two pages of 10 give 17 rows, the second bringing 7. The comparison is exact, so a third
  // request or an extra field would fail it.
  const asked = { token: '', ht_ht_HotelName: '', connectAgentId: '', rows: 10 }
  expect(sent(HOTELS)).toEqual([1, 2].map((page) => ({ ...asked, page })))

  await type(app, '月亮湾 ')
  await expect(app.text('没有数据')).toBeVisible()
  // The space behind the keyword is sent as typed, and a new keyword starts at page 1 again.
  expect(sent(HOTELS).at(-1)).toEqual({ ...asked, ht_ht_HotelName: '月亮湾 ', page: 1 })
  await app.tap('清除')
  await expect(rows(app).first()).toContainText('翠岭温泉度假酒店')

  await app.tab('景区').tap()
  await type(app, '月亮湾')
  await expect(rows(app)).toHaveCount(1)
  await rows(app).tap()
  await expect(app.text('联系商家')).toBeVisible()
  await app.back()
  await expect(rows(app)).toHaveText([/月亮湾湿地公园/])
})

test('a slow reply that was overtaken changes nothing', async ({ app, page }) => {
  await app.open('HomeSearchPage')
  await expect(rows(app).first()).toBeVisible()
  const release = hold(SPOTS)
  await type(app, '湖')
  await expect(app.text('获取数据中...')).toBeVisible()
  // Typing on before 湖 has been sent could leave the hold to catch 竹海 instead, and nothing would
  // be overtaken.
  await expect.poll(() => sent(SPOTS).at(-1)).toMatchObject({ tm_ts_Name: '湖' })
  await type(app, '竹海')
  await expect(rows(app)).toHaveText([/青溪竹海/])

  const arrived = page.waitForEvent('requestfinished', (request) => request.url().endsWith(SPOTS))
  release()
  await arrived
  // Leaving the tab and coming back gives a wrongly accepted reply the chance to show before the
  // rows are checked again.
  await app.tab('餐饮').tap()
  await expect(app.text('没有数据')).toBeVisible()
  await app.tab('景区').tap()
  await expect(rows(app)).toHaveText([/青溪竹海/])
})

test('a hidden tab keeps its rows and place, and follows the keyword while hidden', async ({ app }) => {
  await app.open('HomeSearchPage')
  await app.tab('住宿').tap()
  await expect(rows(app).first()).toContainText('翠岭温泉度假酒店')
  await app.scrollToEnd()
  await app.reach(app.button('清音山舍'))
  await app.tab('购物').tap()
  await app.tab('住宿').tap()
  await expect(app.button('清音山舍')).toBeInViewport()

  await app.tab('购物').tap()
  // Typed without a pause. The last keyword decides, both for the visible tab and for the hotels,
  // which are asked while hidden because they have been opened before.
  for (const keyword of ['荔', '荔枝', '茶']) await type(app, keyword)
  await expect(rows(app)).toHaveText([/纳溪特早茶/, /茉莉花茶/])
  await expect.poll(() => sent(HOTELS).map((body) => body.ht_ht_HotelName)).toContain('茶')
  await app.tab('住宿').tap()
  await expect(rows(app)).toHaveText([/茶语山居/])
  // 餐饮 has not been opened yet, so no keyword was sent for it. Its first request leaves when the
  // tab is shown.
  expect(sent('FoodIndexPage')).toEqual([])
  await app.tab('餐饮').tap()
  await expect
    .poll(() => Object.keys(sent('FoodIndexPage')[0] ?? {}))
    .toEqual(['connectAgentId', 'keyName', 'rows', 'page', 'token'])
})

test('a swipe leads to the neighbouring tab, and never off the page', async ({ app }) => {
  await app.start()
  await app.button('搜目的地').tap()
  // The third swipe goes right on the first tab and must stay there; the fourth shows that swiping
  // still works after it.
  for (const [from, to, tab] of [
    [300, 60, '住宿'],
    [60, 300, '景区'],
    [60, 300, '景区'],
    [300, 60, '住宿'],
  ] as const) {
    await expect(rows(app).first()).toBeVisible()
    await swipe(app, [
      [from, 400],
      [to, 400],
    ])
    await expect(app.tab(tab)).toHaveAttribute('aria-selected', 'true')
  }
  await app.tab('购物').tap()
  await expect(app.tab('购物')).toHaveAttribute('aria-selected', 'true')
})

test('a spot is traced with the keyword that found it', async ({ app }) => {
  await app.open('HomeSearchPage', {}, { user: true })
  await type(app, '竹海')
  await expect(rows(app)).toHaveCount(1)
  await rows(app).tap()
  await expect.poll(() => sent('UserLocus/Insert')).toMatchObject([{ data: { ShopId: '1003', KeyWord: '竹海' } }])
})

test('a failed search can be tried again, and odd rows still show', async ({ app }) => {
  // A price of 1250 is shown as ￥12.5, so it counts hundredths. The second row keeps just its
  // name, because neither the word null nor a price in words may appear.
  const data = [
    { name: '青梅酒', price: 1250 },
    { name: '散装茶', title: 'null', price: '面议' },
  ]
  // Queued replies are used in order: the first search loses its connection, and the retry gets
  // the two rows.
  next('ProductInfo/UpdateContent', { drop: true })
  next('ProductInfo/UpdateContent', { body: JSON.stringify({ resultcode: '200', data }) })
  // A good result without any data field must read as an empty list, not as a failure.
  next(HOTELS, { body: JSON.stringify({ resultcode: '200' }) })
  await app.open('HomeSearchPage')
  await app.tab('购物').tap()
  await app.tap('重试')
  await expect(rows(app)).toHaveText([/^青梅酒\s*￥12\.5$/, '散装茶'])
  await app.tab('住宿').tap()
  await expect(app.text('没有数据')).toBeVisible()
})

test('rows that came before the first fix get their distances with it', async ({ app, context }) => {
  await context.grantPermissions(['geolocation'])
  await app.start()
  await app.button('搜目的地').tap()
  // The permission is there but no position has been set, so the row goes from the address
  // straight to the mark.
  await expect(rows(app).first()).toHaveText(/云峰路1号\s*置顶/)
  await context.setGeolocation({ latitude: 28.875, longitude: 105.439 })
  await expect(rows(app).first()).toHaveText(/距我[\d.]+km/)
})

test.describe('with the position allowed', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 28.875, longitude: 105.439 } })

  test('each business words its row, with the distance where it has one', async ({ app }) => {
    await app.start()
    await app.button('搜目的地').tap()
    await type(app, '翠岭')
    for (const [tab, row] of [
      ['景区', /翠岭云海风景区.*距我[\d.]+km\s*置顶/],
      ['住宿', /翠岭温泉度假酒店\s*四川省泸州市江阳区方山镇云峰路16号\s*距我[\d.]+km\s*置顶/],
      ['餐饮', /翠岭柴火鸡\s*四川省泸州市江阳区方山镇云峰路9号\s*距您[\d.]+km$/],
      ['跟团游', /一日游\s*旅行社：翠岭假日旅行社/],
    ] as const) {
      await app.tab(tab).tap()
      // An array of one pattern also demands that there is exactly one row.
      await expect(rows(app)).toHaveText([row])
    }
  })
})
