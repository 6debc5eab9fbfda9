/*
 * Follows a visitor from a scenic spot to hotels, restaurants and articles around it, and checks
 * what each list asks the server for. The position is fixed for the whole file, so that distances
 * can be shown. The second test looks at refusals: the message appears, but rows already on the
 * page stay.
 */
import { next, sent } from '../../sandbox/kit/controls'
import { pullDown } from '../support/fingers'
import { expect, test } from '../support/test'

test.use({ permissions: ['geolocation'], geolocation: { latitude: 28.875, longitude: 105.439 } })

test('from a scenic spot to a hotel and a restaurant nearby, and to a travel strategy', async ({ app }) => {
  // A locator searches afresh at each use, so this one serves the hotels and later the
  // restaurants.
  const first = app.top.getByRole('listitem').first()
  await app.start()
  await app.tap('景区')
  await app.top.locator('.scenic-row', { hasText: '翠岭云海风景区' }).tap()

  await app.tap('周边住宿')
  await expect(first).toHaveText(/^翠岭温泉度假酒店.*距您[\d.]+km￥\d+\.0起$/)
  // The comparison covers the whole log, so a second search or an extra field would fail it.
  expect(sent('HotelWebPage/Search')).toEqual([
    {
      connectAgentId: '1001',
      longitude: expect.any(String),
      latitude: expect.any(String),
      page: 1,
      rows: 10,
      token: '',
      Token: '',
    },
  ])
  await first.tap()
  await expect(app.button('酒店动态')).toBeVisible()
  await app.tap('返回')
  await app.tap('返回')

  await app.tap('周边美食')
  await expect(first).toHaveText(/距您[\d.]+k?m￥\d\d\.\d\/人$/)
  // The name is read before the tap, to be looked for on the restaurant's own page.
  const name = await first.locator('.heading').innerText()
  await first.tap()
  await expect.poll(() => sent('StoreFront/StoreInfo')).toHaveLength(1)
  await expect(app.text(name).first()).toBeVisible()
  await app.tap('返回')
  await app.tap('返回')

  await app.tap('旅游攻略')
  await app.tap('本地人私藏的翠岭云海风景区拍照机位')
  await expect(app.text('出行贴士')).toBeVisible()
  expect(sent('GetSubjectArticleList')).toMatchObject([
    { SubjectId: '', SubjectName: '翠岭云海风景区', OrganId: '1001' },
  ])
})

test('a refusal says why there is nothing, but leaves restaurants that are shown standing', async ({ app }) => {
  // Serves one request each time it is called, so it is repeated before every load that is meant
  // to fail. The pull in between gets a normal reply and fills ten rows.
  const refuseRestaurants = () => next('FoodIndexPage', { refuse: '没有数据' })
  refuseRestaurants()
  await app.open('FoodListPage', { id: '1001' })
  await expect(app.text('暂无相关数据')).toBeVisible()
  await expect(app.toast).toHaveText('没有数据')
  await pullDown(app)
  await app.expectRows(10)
  refuseRestaurants()
  await pullDown(app)
  await app.expectRows(10)

  refuseRestaurants()
  await app.scrollToEnd()
  // The last request must be for page 2, which shows that the scrolling did ask for more. Its
  // refusal may leave no toast in sight.
  await expect.poll(() => sent('FoodIndexPage').at(-1)!.page).toBe(2)
  await expect(app.toast).toBeHidden()
})
