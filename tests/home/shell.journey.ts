/*
 * Exercises the frame around the four main tabs: which panes survive a switch, which city it opens
 * in, how the back key behaves and how positions are uploaded. Timing tests install the page clock
 * before the app starts and then move it by hand. Those that look inside the app go through
 * ShellBench, whose page offers a shell object for reading the location, clearing the user or
 * opening a second home. connections shows the sockets from the side of the service.
 */
import type { Page } from '@playwright/test'
import { next, sent } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import { connections } from '../../sandbox/notifications'
import { homeTitle } from '../support/home'
import { expect, test } from '../support/test'

const UPLOAD = 'Nopowerapi/UploadUserLocation'
const IN_LUZHOU = { longitude: 105.44, latitude: 28.875 }

test('a tab keeps its place while another is shown, but the messages are built afresh', async ({ app }) => {
  await app.start()
  const pane = app.top.locator('.shell > .tab-panes > :visible')
  const heads = []
  for (const name of ['首页', '消息', '推广', '我的']) {
    await app.tab(name).tap()
    await expect(app.tab(name)).toHaveAttribute('aria-selected', 'true')
    // Keeps a handle on the very node, not a way to find it again. If a pane is rebuilt, its old
    // node is no longer connected, which is how the messages are told from the other three.
    heads.push(await pane.locator('> :not([role=status])').first().elementHandle())
  }
  await app.tab('首页').tap()
  await expect(app.text('泸州市').first()).toBeVisible()
  expect(await Promise.all(heads.map((head) => head!.evaluate((it) => it.isConnected)))).toEqual([
    true,
    false,
    true,
    true,
  ])
})

test('the home keeps its scroll position under other tabs and pages', async ({ app }) => {
  await app.start()
  await expect(homeTitle(app)).toHaveText('醉美泸州')
  const home = app.top.locator('.home')
  await home.evaluate((it) => it.scrollTo(0, 450))
  // 我的 and 消息 cover the home in turn before it is shown again, so the position has to outlast
  // being hidden twice.
  for (const name of ['我的', '消息', '首页']) await app.tab(name).tap()
  await expect(home).toHaveJSProperty('scrollTop', 450)
  await app.tap('山水秘境')
  await app.tap('返回')
  await expect(home).toHaveJSProperty('scrollTop', 450)
})

test('a tab whose code did not arrive can be fetched again', async ({ app, page }) => {
  await app.open('HomePagePage')
  // Blocked only after the shell has opened, so what fails is the code that the tab fetches when
  // it is first tapped.
  await page.route('**/*.js', (route) => route.abort())
  await app.tab('我的').tap()
  await expect(app.button('重试')).toBeVisible()
  await page.unrouteAll()
  await app.tap('重试')
  await expect(app.top.locator('.shell > .tab-panes > :visible > :not([role=status])').first()).toBeVisible()
})

// A stored city is taken only if it can be parsed and has an id; otherwise the shell falls back to
// 泸州市.
for (const [what, city, shown] of [
  ['a stored city', '{"sm_af_AreaID":269,"sm_af_AreaName":"成都市","sm_af_AreaPid":23}', '成都市'],
  ['an unreadable city', '{"sm_af_Area', '泸州市'],
  ['a city without an id', '{}', '泸州市'],
] as const)
  test(`with ${what} the shell opens in ${shown}`, async ({ app }) => {
    await app.start({ stored: { city } })
    await expect(app.text(shown).first()).toBeVisible()
  })

test('only a second back press within a second leaves the app', async ({ app, page }) => {
  await page.clock.install()
  await app.start()
  // Stops the page two minutes ahead of the test's own time. From here its clock moves only
  // through runFor, so the gaps between the presses are exact.
  await page.clock.pauseAt(Date.now() + 120_000)
  const pressBack = () =>
    page.evaluate(
      () =>
        new Promise((done) => {
          // history.back() returns before the navigation has happened. Waiting for popstate, with
          // the listener added first, makes sure that the press has arrived.
          addEventListener('popstate', done, { once: true })
          history.back()
        }),
    )

  await pressBack()
  await expect(app.toast).toHaveText('再按一次退出')
  // 1100 ms are too long, so the next press counts as a first one again. The 900 ms after that are
  // within the second, and the third press is taken as leaving.
  await page.clock.runFor(1100)
  await pressBack()
  await expect(app.toast).toHaveText('再按一次退出')
  await page.clock.runFor(900)
  await pressBack()
  await expect(app.toast).toHaveText('请关闭浏览器页面以退出应用')
  await expect(app.tab('首页')).toBeVisible()
})

test('after a code login the shell offers to set a password', async ({ app }) => {
  await app.open('HomePagePage', { showSetPwdHint: true }, { user: true })
  await expect(app.text('是否前去设置密码！')).toBeVisible()
  await app.tap('取消')
  await expect(app.tab('首页')).toBeVisible()
})

test.describe('with the position allowed', () => {
  test.use({ permissions: ['geolocation'], geolocation: IN_LUZHOU })

  async function aMinutePasses(page: Page) {
    // The wait is set up before the clock jumps, because the upload may be answered before
    // fastForward returns.
    const uploaded = page.waitForResponse(`**/${UPLOAD}`)
    await page.clock.fastForward(60_000)
    await uploaded
  }
  // Polls because a fix and its city arrive some time later; until then the missing location reads
  // as undefined.
  const located = (page: Page, city: string) =>
    expect.poll(() => page.evaluate('shell.Constant.myLocation?.City')).toBe(city)

  test('the latest position is uploaded every minute, in silence', async ({ app, page, context }) => {
    await page.clock.install()
    await app.open('ShellBench', {}, { user: true })
    await app.tap('进入首页')
    await located(page, '泸州市')
    // A known position alone sends nothing; the first upload comes when the minute is over.
    expect(sent(UPLOAD)).toEqual([])
    // The upload gets an error, and the count of toasts further down shows that the user is not
    // told.
    next(UPLOAD, { status: 500 })
    await aMinutePasses(page)
    expect(sent(UPLOAD)).toMatchObject([
      { Provice: '四川省', City: '泸州市', High: '', Name: '林小满', UserId: READY.id },
    ])

    await context.setGeolocation({ longitude: 104.06, latitude: 30.66 })
    await located(page, '成都市')
    expect(await app.toast.count()).toBe(0)
    // Without a user the upload goes on with blank tokens, and the list of keys shows that Name
    // and UserId are left out altogether.
    await page.evaluate('shell.Constant.userInfo = undefined')
    await aMinutePasses(page)
    expect(sent(UPLOAD)[1]).toMatchObject({ City: '成都市', token: '', Token: '' })
    expect(Object.keys(sent(UPLOAD)[1]!).join()).toBe(
      'Provice,City,County,Address,Lng,Lat,High,LocationType,Mac,MapType,Source,token,Token',
    )
  })

  test('a second shell leaves no timer, socket or location watch of the first', async ({ app, page }) => {
    await page.clock.install()
    // Runs before the scripts of the page, so no watch can start unseen. Each watch is noted under
    // its id, and the real functions are still called with the right receiver.
    await page.addInitScript(() => {
      const { watchPosition, clearWatch } = Geolocation.prototype
      const watches: string[] = []
      Object.assign(window, { watches })
      Geolocation.prototype.watchPosition = function (...given) {
        const id = watchPosition.apply(this, given)
        watches[id] = 'running'
        return id
      }
      Geolocation.prototype.clearWatch = function (id) {
        watches[id] = 'stopped'
        clearWatch.call(this, id)
      }
    })
    await app.open('ShellBench', {}, { user: true })
    await app.tap('进入首页')
    await located(page, '泸州市')
    await expect.poll(() => connections(READY.id).length).toBe(2)
    // Holds the connection objects of the first shell. The new ones are compared by identity, so
    // two sockets that had merely stayed open would give true.
    const old = connections()

    await page.evaluate('shell.openHome()')
    // Ids leave holes in the array, which filter(Boolean) removes. What remains is one stopped
    // watch and one running.
    await expect.poll(() => page.evaluate('watches.filter(Boolean)')).toEqual(['stopped', 'running'])
    await expect.poll(() => connections(READY.id).map((it) => old.includes(it))).toEqual([false, false])
    await aMinutePasses(page)
    await aMinutePasses(page)
    // Two minutes must give two uploads; a timer still running from the first shell would add its
    // own.
    expect(sent(UPLOAD)).toHaveLength(2)
  })
})
