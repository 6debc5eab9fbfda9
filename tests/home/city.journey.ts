/*
 * Plays a user choosing a city, on the picker page alone and from the home, and checks the screen,
 * the storage and the requests. Replies of the service are steered before the step that triggers
 * them: next queues one, hold keeps one back and returns the function that releases it, and sent
 * lists what was asked. The tests inside 成都 give the browser a position there, which makes the
 * home offer a switch.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { cityButton, homeTitle, pickCity } from '../support/home'
import { expect, test } from '../support/test'

const CITIES = 'GetAreaFullList'

test('cities are found by letter and by name', async ({ app }) => {
  await app.open('SelectCityPage')
  await expect(app.button('暂未定位')).toBeDisabled()
  await app.top.getByRole('navigation').getByText('X').tap()
  await expect(app.button('西安市')).toBeInViewport()

  // The field looks at names, not at index letters: X, which has just led to 西安市, finds nothing.
  await app.fill({ 请输入搜索关键字: 'X' })
  await expect(app.text('暂无相关数据')).toBeVisible()
  await app.tap('清除')
  await expect(app.text('热门城市')).toBeVisible()
  await app.fill({ 请输入搜索关键字: '安' })
  await expect(app.button(/市$/)).toHaveText(['安庆市', '广安市', '西安市', '雅安市'])
  await app.tap('雅安市')
  await expect.poll(app.result).toBe(true)
})

test('the list is asked for until one with cities is stored', async ({ app }) => {
  // Neither source has cities at first: the stored text breaks off inside its JSON, and the first
  // reply is empty. The first round below therefore makes request two, and the second round still
  // counts two because the list is remembered by then.
  next(CITIES, { body: '{"resultcode":"200","data":[]}' })
  await app.open('SelectCityPage', {}, { stored: { allCity: '{"data":[{"Na' } })
  await expect(app.text('暂无相关数据')).toBeVisible()
  for (const _ of ['asks', 'remembers']) {
    await app.open('SelectCityPage')
    await expect(app.button('安庆市')).toBeVisible()
    expect(sent(CITIES)).toHaveLength(2)
  }
})

test('a city without an id or a name is not offered', async ({ app }) => {
  // Of the three, one lacks its id and one its name. The array serves both as hot cities and as a
  // letter group, so the remaining 鞍山市 shows twice.
  const cities = [{ sm_af_AreaName: '安庆市' }, { sm_af_AreaID: 1 }, { sm_af_AreaID: 2, sm_af_AreaName: '鞍山市' }]
  next(CITIES, { body: JSON.stringify({ resultcode: 200, HotCity: cities, data: [{ Name: 'A', Children: cities }] }) })
  await app.open('SelectCityPage')
  await expect(app.top.locator('.hot button, .letter-group button')).toHaveText(['鞍山市', '鞍山市'])
})

test.describe('in 成都', () => {
  test.use({ permissions: ['geolocation'], geolocation: { longitude: 104.06, latitude: 30.66 } })

  test('the located city is offered and taken', async ({ app, page }) => {
    await app.start()
    await expect(app.text('定位显示你在"成都市"')).toBeVisible()
    await app.tap('切换到成都市')
    await expect(homeTitle(app)).toHaveText('烟火成都')
    await expect(app.text('定位显示你在')).toHaveCount(0)
    expect(JSON.parse(await page.evaluate('localStorage["CapacitorStorage.city"]'))).toMatchObject({
      sm_af_AreaID: 269,
      sm_af_AreaPid: 23,
      sm_af_ProviceName: '四川省',
    })
  })

  test('an offer left alone goes for good, and the picker still has the city', async ({ app, page }) => {
    // Installed before the page opens, so that fastForward also moves the timers which the page
    // sets while starting.
    await page.clock.install()
    await app.open('HomePagePage')
    await expect(app.button('切换到成都市')).toBeVisible()
    await page.clock.fastForward(15_000)
    await pickCity(app, '乐山市')
    await expect(app.button('切换到成都市')).toHaveCount(0)

    await cityButton(app).tap()
    await app.top.getByRole('region', { name: '当前定位' }).getByRole('button').tap()
    await expect(homeTitle(app)).toHaveText('烟火成都')
  })

  // Ids 0 and -1 come with the result code of a good reply, yet must end like a refusal.
  const withId = (sm_af_AreaID: number) => ({ body: JSON.stringify({ resultcode: '200', sm_af_AreaID }) })
  for (const [how, reply] of Object.entries({
    refused: { refuse: '区域不存在' },
    'id 0': withId(0),
    'id -1': withId(-1),
  }))
    test(`a city that the service does not know (${how}) leaves the current one`, async ({ app }) => {
      next('GetAreaID', reply)
      await app.open('HomePagePage')
      await app.tap('切换到成都市')
      await expect(app.toast).toHaveText('请求失败')
      await expect(cityButton(app)).toHaveText('泸州市')
    })

  test('a city picked while the switch is under way stays', async ({ app, page }) => {
    await page.clock.install()
    await app.open('HomePagePage')
    await expect(app.button('切换到成都市')).toBeVisible()
    // With the clock stopped, the loading dialog never gets in the way.
    await page.clock.pauseAt(await page.evaluate('Date.now() + 5000'))
    const reply = hold('GetAreaID')
    await app.tap('切换到成都市')
    await cityButton(app).tap()
    await expect(app.text('选择城市')).toBeAttached()
    await page.clock.resume()
    await app.tap('乐山市')
    await expect(app.loading).toBeVisible()
    reply()
    await expect.poll(() => sent('GetAreaID')).toHaveLength(2)
    await app.tap('更多')
    // 278 belongs to 乐山市. Had the late reply for 成都市 won, its 269 would stand here.
    await expect.poll(() => sent('IndexPlayList')).toEqual([{ AreaId: '278' }])
  })
})
