/*
 * Looks for places in long lists: property companies, which are paged and searched, and car parks,
 * which are sorted by distance. Slow and failing pages are arranged with hold and next before the
 * scroll or the search that requests them. The car park test needs a position, so it sits in a
 * group of its own that grants one.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { expect, test } from '../support/test'

const COMPANIES = 'property/NoPowerApi/ShowIndex'

test('companies are paged and searched, and one that has given nothing but its name still opens', async ({ app }) => {
  await app.open('RealEstatePage', { title: '物业服务' })
  await app.expectRows(15)
  await app.scrollToEnd()
  await app.expectRows(18)
  await app.tap('搜索')
  await app.tap('取消')
  await expect(app.text('物业服务')).toBeVisible()
  // 18 companies at 15 a page take two requests; opening and leaving the search must have added
  // none.
  expect(sent(COMPANIES)).toEqual([1, 2].map((page) => ({ Name: '', page, rows: 15, token: '', Token: '' })))

  await app.tap('搜索')
  // Set before the field is filled, because filling it already sends the search, and the failure
  // brings up the retry button.
  next(COMPANIES, { drop: true })
  await app.fill({ 请输入搜索关键词: '方山' })
  await app.tap('重试')
  await app.expectRows(1)
  // This company has given no position, so no distance may be shown for it.
  await expect(app.text('距我')).toHaveCount(0)
  await app.tap('方山小筑生活服务')
  await app.button(/^-$/).first().tap()
  await expect(app.toast).toHaveText('暂无联系电话')
  await app.back()
  await app.tap('取消')
  await app.expectRows(15)
})

test('a slow page of a list holds up neither scrolling nor the way back', async ({ app, page }) => {
  await app.open('RealEstatePage')
  await app.expectRows(15)
  // Installed once the first page is in, so that the second that passes below costs no real time.
  await page.clock.install()
  // Never released: the next page stays on its way while the user goes back.
  hold(COMPANIES)
  await app.scrollToEnd()
  await expect(app.text('加载更多...')).toBeVisible()
  await page.clock.runFor(1000)
  await app.tap('返回')
  await expect(app.screens).toHaveCount(1)
})

test.describe('with the position allowed', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 28.875, longitude: 105.439 } })

  test('the nearest car park comes first, with its free spaces, its phone and the way there', async ({ app }) => {
    await app.start()
    await app.tap('全部')
    await expect(app.text('全部应用')).toBeVisible()
    await app.tap('停车场')
    await expect(app.top.getByRole('listitem').first()).toHaveText(/^滨江路停车场\s*距我[\d.]+k?m$/)
    await app.tap('滨江路停车场')
    await expect(app.text('剩余车位数：')).toHaveText('剩余车位数：177')
    await app.tap('0830-5559501')
    // The number is shown for dialling without its dash.
    await expect(app.toast).toHaveText('请用手机拨打 08305559501')
    await app.tap('泸州市江阳区江阳中路18号')
    await expect(app.screens).toHaveCount(5)
    await expect(app.text('江阳中路18号')).toBeVisible()
  })
})
