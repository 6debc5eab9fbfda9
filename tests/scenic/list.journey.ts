/*
 * Covers the list of scenic spots: its order and distances, its search and its paging. The
 * requests recorded by the sandbox show which page or keyword was asked for, while the rows show
 * which reply was used. Failed and late replies must neither skip a page nor replace newer
 * results.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { spots } from '../../sandbox/scenic'
import { expect, test } from '../support/test'

const LIST = 'TtWebPage/ListPage'
const SEARCH = '请输入景区关键字搜索'

test.describe('with the position allowed', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 28.875, longitude: 105.439 } })

  test('from the home screen to the nearest spots, and by a search to one of them', async ({ app }) => {
    await app.start({ user: true })
    await app.tap('景区')

    const rows = app.top.locator('.scenic-row')
    // The spot marked 置顶 leads the list at 11 km, although the third row is just over 1 km away.
    await expect(rows.nth(0)).toHaveText(/^翠岭云海风景区置顶\s+四川省泸州市方山镇云峰路1号\s*距我11\.\d+km$/)
    await expect(rows.nth(0).getByText('置顶')).toHaveCSS('color', 'rgb(244, 67, 54)')
    await expect(rows.nth(2)).toHaveText(/^栖霞塔文化公园\s*四川省泸州市江阳西路45号\s*距我1\.\d+km$/)

    await app.fill({ [SEARCH]: '竹海' })
    await expect(rows).toHaveCount(1)
    await app.tap('青溪竹海')
    await expect(app.text('四川省泸州市纳溪区白节镇竹海路6号')).toBeVisible()
    await expect
      .poll(() => sent('UserLocus/Insert').at(-1)?.data)
      .toMatchObject({ OperType: '1', ShopId: '1003', KeyWord: '竹海' })

    await app.tap('返回')
    await expect(app.field(SEARCH)).toHaveValue('竹海')
  })
})

test('without a position the list pages to its end, over failed pages, and names no distance', async ({ app }) => {
  next(LIST, { status: 500 })
  await app.open('ScenicListPage')
  await app.tap('重试')
  await app.expectRows(10)

  next(LIST, { drop: true })
  await app.scrollToEnd()
  await app.tap('请求失败，点击重试')
  await app.expectRows(20)
  await app.scrollToEnd()
  await app.expectRows(spots.length)

  await expect(app.text(/距我|null|undefined/)).toHaveCount(0)
  // A failed page is asked for again under its own number: page 1 fails and is repeated, then page
  // 2, and page 3 comes at the first try.
  expect(sent(LIST).map(({ page }) => page)).toEqual([1, 1, 2, 2, 3])
  expect(sent(LIST)[0]).toEqual({
    token: '',
    tm_ts_Name: '',
    tm_ts_ThemeTypeID: '',
    tm_ts_CityID: '',
    page: 1,
    rows: 10,
  })
})

test('only the reply for the text in the box counts', async ({ app, page }) => {
  await app.open('ScenicListPage')
  const names = app.top.locator('.scenic-row .heading')
  await app.expectRows(10)

  const release = hold(LIST)
  await app.fill({ [SEARCH]: '湖' })
  // The request for the first text has to be out before the second is typed, otherwise the hold
  // could catch the wrong one.
  await expect.poll(() => sent(LIST)).toHaveLength(2)
  await app.fill({ [SEARCH]: '古镇' })
  await expect(names).toHaveText(['望江古镇'])
  const late = page.waitForEvent('requestfinished', (request) => request.url().endsWith(LIST))
  release()
  await late
  await expect(names).toHaveText(['望江古镇'])

  await app.fill({ [SEARCH]: '沙漠' })
  await expect(app.text('暂无相关数据')).toBeVisible()
  await app.tap('清除')
  await app.expectRows(10)
})
