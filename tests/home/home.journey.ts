/*
 * Walks through the home as guests and users do, with good, slow, refused and broken replies, and
 * checks what stays on screen and what is asked again. Some tests steer single replies through
 * next and hold, others change the sandbox data in homes and subjects before the app reads it, and
 * some cut requests off with page.route. All of these must be set up before the step that sends
 * the request. The counts from sent then tell a remembered home from a fetched one.
 */
import { subjects } from '../../sandbox/home/articles'
import { homes } from '../../sandbox/home/homes'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { fakeCamera } from '../support/camera'
import { pullDown } from '../support/fingers'
import { cityButton, homeTitle, pickCity } from '../support/home'
import { enlargeLetters } from '../support/letters'
import { expect, test } from '../support/test'

const CONFIG = 'NopowerApi/GetAreaCofig'

test('a guest changes the city, opens an area, a subject and an article, and is still there after a reload', async ({
  app,
}) => {
  await app.start()
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  await expect(app.text('会员:128506人')).toBeVisible()
  // Meant for the count that the city change asks for. A refused count reads as 0, whereas a
  // failed request with no earlier count leaves two dashes, as a later test shows.
  next('ZefPlatInfo', { refuse: '统计中' })
  await pickCity(app, '宜宾市')
  await expect(homeTitle(app)).toHaveText('竹韵宜宾')
  await expect(app.text('会员:0人')).toBeVisible()

  await app.tap('更多')
  await expect(app.button('返回')).toBeVisible()
  await app.tap('翠屏区')
  await expect(app.text('戎州燃面铺')).toBeVisible()
  expect(sent('AreaAgentPlay')).toEqual([{ ProviceId: '23', CityId: '281', CountyId: '28101', page: 1, rows: 20 }])
  await app.tap('返回')
  await app.tap('返回')

  await app.tap('街巷寻味')
  await app.button(/^排队也要吃的戎州燃面铺/).tap()
  await expect(app.text('出行贴士')).toBeVisible()

  await app.restart()
  await expect(homeTitle(app)).toHaveText('竹韵宜宾')
  // 272 is 泸州市 at the start and 281 is 宜宾市, asked for once after the pick and once more after the
  // restart. The member count follows the same three steps, the refused one included.
  expect(sent(CONFIG).map(({ AreaId }) => AreaId)).toEqual(['272', '281', '281'])
  expect(sent('ZefPlatInfo')).toHaveLength(3)
})

test('the frame stands before the reply, and neither data nor pictures move it', async ({ app, page }) => {
  // Three things are held back separately, the home data, the pictures and the member count, so
  // that each arrival can be checked on its own. The holds must stand before start, or the first
  // requests would slip through.
  const reply = hold(CONFIG)
  // The executor of a Promise runs at once, so the function is assigned before anything can call
  // it, which the exclamation mark tells the compiler.
  let sendPictures!: () => void
  const pictures = new Promise<void>((resolve) => (sendPictures = resolve))
  await page.route('**/sandbox/pictures/**', (route) => pictures.then(() => route.continue()))
  const members = hold('ZefPlatInfo')
  await app.start()
  // Adds up the layout shifts that the browser reports from here on. Comparing positions shows
  // where the blocks end up; the sum also catches a block that jumps and returns between two
  // measurements.
  await page.evaluate(`
    window.shift = 0
    new PerformanceObserver((seen) => seen.getEntries().forEach(({ value }) => (shift += value)))
      .observe({ type: 'layout-shift' })`)
  const places = () =>
    app.top
      .locator('.search, .icon-grid, .areas, .subjects, .cards')
      .evaluateAll((parts) => parts.map((part) => Math.round(part.getBoundingClientRect().top)))

  await expect(app.button('搜目的地/景点/酒店等')).toBeVisible()
  await expect.poll(places).toHaveLength(5)
  // The positions are taken while everything is still held, so they describe the bare frame with
  // its five blocks.
  const before = await places()
  reply()
  await expect(app.button('景区').first()).toBeVisible()
  await expect.poll(places).toEqual(before)
  members()
  await expect(app.text('会员:128506人')).toBeVisible()
  sendPictures()
  await expect(app.top.locator('.icon-grid img:visible')).toHaveCount(10)
  expect(await places()).toEqual(before)
  expect(await page.evaluate('shift')).toBe(0)
})

test('the title bar turns solid, also after one long jump', async ({ app }) => {
  await app.open('HomePagePage')
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  // The first step jumps from 0 to 400 in one go, without passing the offsets in between. At 51
  // the bar is 0.4 opaque, and back at 0 it is clear again.
  for (const [offset, colour] of [
    [400, 'rgb(25, 137, 250)'],
    [51, 'rgba(25, 137, 250, 0.4)'],
    [0, 'rgba(25, 137, 250, 0)'],
  ] as const) {
    // The callback runs in the page and cannot see variables of the test, so the offset is handed
    // over as an argument.
    await app.top.locator('.home').evaluate((home, top) => home.scrollTo(0, top), offset)
    await expect(app.top.locator('.home-title-bar')).toHaveCSS('background-color', colour)
  }
})

test('tiles and cards lead to their businesses, and the SOS tile to the alarms, also without a login', async ({
  app,
}) => {
  await app.open('HomePagePage')
  await app.tap('搜目的地/景点/酒店等')
  await expect(app.field('请输入搜索关键词')).toBeVisible()
  await app.tap('返回')

  await app.tab('地道美食').tap()
  await expect(app.button(/幺妹豆花饭/)).toBeVisible()
  await app.tab('必游景点').tap()
  await app.button(/青溪竹海/).tap()
  await expect.poll(() => sent('nopowerapi/ShowDetail')).toMatchObject([{ tm_ts_ID: '1003' }])
  await app.back()

  await app.tap('全部')
  await expect(app.text('全部应用')).toBeVisible()
  // The home shows ten tiles, the page with all the apps twelve.
  await expect(app.top.locator('.icon-grid button')).toHaveCount(12)
  await app.tap('景区')
  await expect(app.field('请输入景区关键字搜索')).toBeVisible()
  await app.tap('返回')
  await app.tap('救助')
  await expect(app.button('电话报警')).toBeVisible()
})

test('a tile among all the apps opens its business', async ({ app }) => {
  await app.start()
  await app.tap('全部')
  await app.tap('物业')
  await expect(app.text('江城和家物业')).toBeVisible()
  await app.back()
  await expect(app.text('全部应用')).toBeVisible()
})

test('the last labelled tab comes into view as the user taps along', async ({ app }) => {
  await app.start()
  await app.tab('精选线路').tap()
  await expect(app.tab('乡村好物')).toBeInViewport({ ratio: 0.95 })
})

test.describe('with the camera allowed', () => {
  test.use({ permissions: ['camera'] })

  test('the title bar scans a code', async ({ app, page }) => {
    const camera = await fakeCamera(page)
    camera.showCode('欢迎来到泸州')
    await app.start()
    await app.tap('扫一扫')
    await expect(app.text('欢迎来到泸州')).toBeVisible()
    await app.tap('确定')
    await expect(homeTitle(app)).toHaveText('醉美泸州')
  })
})

test('a home with gaps still shows what it has', async ({ app }) => {
  // 272 is the city the app starts in. The gaps cover a missing list, a picture path named
  // none.png, an entry with an id alone, the word null as text, and a heading without articles.
  // The page must show a glyph for 酒店, the bare name 江阳区 and the notice for an empty list.
  Object.assign(homes[272]!, {
    MediaList: null,
    LibArray: [{ LibId: 2, LibUrl: '/sandbox/pictures/none.png' }, { LibId: 99 }],
    AreaData: {
      SeData: { SeDataList: [{ AreaName: '江阳区', Introduce: 'null' }] },
      FourthTitleList: [{ Title: '新店' }],
    },
  })
  await app.open('HomePagePage')
  await expect(app.button('酒店').locator('.glyph')).toBeVisible()
  await expect(app.button('江阳区')).toHaveText('江阳区')
  await expect(app.text('暂无相关数据')).toBeVisible()

  await pickCity(app, '自贡市')
  await expect(app.text('该城市暂无内容')).toBeVisible()
})

test('a slow reply for the old city does not replace the new one', async ({ app, page }) => {
  await app.open('HomePagePage')
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  // Holds one request, the one for 成都市. Its title stays blank meanwhile, and the later request for
  // 乐山市 is answered normally and so overtakes it.
  const reply = hold(CONFIG)
  await pickCity(app, '成都市')
  await expect(homeTitle(app)).toHaveText('')
  await pickCity(app, '乐山市')
  await expect(homeTitle(app)).toHaveText('山水乐山')

  // The wait begins before the release, because a reply that finished earlier would be missed.
  // Only after it has arrived does the request for 278, which is 乐山市, prove that the old reply
  // changed nothing.
  const late = page.waitForEvent('requestfinished', (request) => request.url().endsWith(CONFIG))
  reply()
  await late
  await app.tap('更多')
  await expect.poll(() => sent('IndexPlayList')).toEqual([{ AreaId: '278' }])
})

test('a new shell shows the home that the old one had, without asking again', async ({ app, page }) => {
  await app.open('ShellBench')
  await app.tap('进入首页')
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  await page.evaluate('shell.openHome()')
  // The second member count shows that the new shell has started. Without this wait the count of
  // one home request below could pass too early.
  await expect.poll(() => sent('ZefPlatInfo')).toHaveLength(2)
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  expect(sent(CONFIG)).toHaveLength(1)
})

test('the app is used for a while with the service failing now and then', async ({ app }) => {
  // Both failures wait for this promise, so they reach the app after start has returned and not
  // during it.
  let fail!: () => void
  const delay = new Promise<void>((resolve) => (fail = resolve))
  next(CONFIG, { status: 502, delay })
  next('ZefPlatInfo', { status: 500, delay })
  await app.start()
  fail()
  await expect(app.text('会员:--人')).toBeVisible()
  await app.tap('重试')
  await expect(homeTitle(app)).toHaveText('醉美泸州')

  next(CONFIG, { status: 500 })
  await pullDown(app)
  await expect(app.toast).toHaveText('请求失败')
  await expect(app.text('会员:128506人')).toBeVisible()
  // The three are the failed start, the retry and the failed pull. The pull leaves the old home
  // standing, because a status of 500 says nothing about the city; the refusal that follows
  // empties the title.
  expect(sent(CONFIG)).toHaveLength(3)
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  next(CONFIG, { refuse: '系统维护中' })
  await pullDown(app)
  await expect(homeTitle(app)).toHaveText('')
  await app.tap('重试')

  await app.tap('江阳区')
  await app.expectRows(20)
  // This reply is no JSON, so the second page fails while the first 20 rows stay. The retry
  // fetches that page again and brings the list to 30.
  next('AreaAgentPlay', { body: '<html>' })
  await app.scrollToEnd()
  await app.tap('请求失败，点击重试')
  await app.expectRows(30)
  await app.tap('返回')

  // A refusal shows the words of the service itself, unlike the general message after a status of
  // 500.
  next('GetSubjectArticleList', { refuse: '文章服务繁忙' })
  await app.tap('山水秘境')
  await expect(app.toast).toHaveText('文章服务繁忙')
  await pullDown(app)
  await app.expectRows(20)
  await app.scrollToEnd()
  await app.expectRows(40)
  await app.tap('返回')

  next('GetAreaFullList', { status: 503 })
  await cityButton(app).tap()
  await app.tap('重试')
  // The switch to 成都市 holds although its home cannot be loaded: the button has the new name, the
  // title is blank rather than that of 泸州市, and a retry fills it.
  next(CONFIG, { status: 500 })
  await app.tap('成都市')
  await expect(cityButton(app)).toHaveText('成都市')
  await expect(homeTitle(app)).toHaveText('')
  await app.tap('重试')
  await expect(homeTitle(app)).toHaveText('烟火成都')
})

test('started without a connection, the home of the last time stands until the new one comes', async ({
  app,
  page,
}) => {
  await app.start({ user: true })
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  // Changes what the service will answer from now on. The old title after the restart therefore
  // comes from what the app kept, and the new one can only come from a fresh reply.
  homes[272]!.AreaData!.Title = '酒城泸州'
  await page.route('**/sandbox/**', (route) => route.abort())
  await app.restart()
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  await app.tap('救助')
  await expect(app.button('电话报警')).toBeVisible()
  await app.back()

  // The routes go first, since the online event makes the app ask again at once and that request
  // has to get through.
  await page.unrouteAll()
  await page.evaluate(`dispatchEvent(new Event('online'))`)
  await expect(homeTitle(app)).toHaveText('酒城泸州')
})

test('a hostile article is read, but runs and covers nothing', async ({ app, page }) => {
  // The script, the image handler, the inner frame and the first link would each set window.stolen
  // if they ran. The style would hide the header, and the fixed block reaches out of the article
  // towards it, so the later tap on 返回 also checks that the header is still there and can be hit.
  Object.assign(subjects.find(({ id }) => id === 2720)!.articles[0]!, {
    Title: '免费门票',
    Content: `<p>正文</p><script>window.stolen = 1</script><img src="/sandbox/none" onerror="window.stolen = 1">
      <iframe srcdoc="<script>parent.stolen = 1</script>"></iframe><style>header { display: none }</style>
      <p><a href="javascript:window.stolen = 1">点我领取</a></p><p><a href="https://example.invalid/rules">活动规则</a></p>
      <div style="position: fixed; inset: -100px 0 auto; height: 110px; z-index: 9999"></div>`,
  })
  // The invalid domain never resolves, so the rules page is answered here.
  await page.route('https://example.invalid/**', (route) => route.fulfill({ body: 'rules' }))
  await app.open('HomePagePage')
  await app.tap('山水秘境')
  await app.tap('免费门票')
  await app.tap('点我领取')
  await app.tap('活动规则')
  await expect(app.top.locator('iframe')).toHaveAttribute('src', 'https://example.invalid/rules')
  await app.back()
  await expect(app.text('正文')).toBeVisible()
  await app.tap('返回')
  expect(await page.evaluate('window.stolen')).toBeUndefined()
})

test('a large system font cuts off no word of the home', async ({ app }) => {
  await app.open('HomePagePage')
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  await enlargeLetters(app)
  // A line is cut when its text is taller than its box. Two pixels are tolerated: in a box of 24,
  // a text of 26 passes and one of 27 is listed. Returning the texts makes a failure name the
  // words.
  const cut = await app.top
    .locator('.home .one-line')
    .evaluateAll((lines) => lines.filter((it) => it.scrollHeight > it.clientHeight + 2).map((it) => it.textContent))
  expect(cut).toEqual([])
})
