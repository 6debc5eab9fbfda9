/*
 * Guards how much the app loads, when it loads it, and how often it asks for data. Some tests note
 * the files requested and stop the page's clock, so that what arrives can be told from what waits
 * for a timer. Others hold, drop or count sandbox replies to show when known details may be
 * displayed and when they must be fetched afresh. Listeners and held replies are set up before the
 * step they watch.
 */
import type { Page } from '@playwright/test'
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import { spotOf } from '../../sandbox/scenic'
import type { App } from '../support/App'
import { SITE } from '../support/buildSite'
import { expect, test } from '../support/test'

/** The files of script and style that the page asks for from now on. */
function noteFiles(page: Page) {
  // A set, so a path that is asked for twice counts once. The returned function reads it anew at
  // each call and so includes files that came since.
  const paths = new Set<string>()
  page.on('request', (request) => paths.add(new URL(request.url()).pathname))
  return () => [...paths].filter((path) => path.startsWith('/assets/'))
}

/**
 * Adds up the gzipped sizes of the built scripts in units of 1000 bytes. Styles are left out here,
 * though they do count in the number of files.
 */
const kilobytesOfScript = (paths: string[]) =>
  paths
    .filter((path) => path.endsWith('.js'))
    .reduce((sum, path) => sum + gzipSync(readFileSync(SITE + path)).length, 0) / 1000

/** While time stands still, nothing comes that waits for the home to have settled. */
async function startWithTimeStopped(app: App) {
  await app.store({ privacyPolicy: 'true', unionid: READY.unionId })
  // The clock is put in before the page loads, so that the app's timers run on it from the start.
  // It then stands at 60,000 ms until a test moves it.
  await app.page.clock.install({ time: 0 })
  await app.page.clock.pauseAt(60_000)
  await app.page.goto('/')
  await expect(app.button('进入首页')).toBeVisible()
  // Vue drops a click that is no younger than its listener.
  await app.page.clock.runFor(1)
  // A dispatched event skips the checks Playwright makes before a real tap, such as waiting for
  // the button to be stable.
  await app.button('进入首页').dispatchEvent('click')
  await expect(app.text('醉美泸州')).toBeVisible()
}

test('the start keeps to its budget, and chat, SOS and calls come after the home', async ({ app, page }) => {
  const files = noteFiles(page)
  const sockets: unknown[] = []
  page.on('websocket', (socket) => sockets.push(socket))
  await startWithTimeStopped(app)

  // These are the files named in the HTML itself. They have 50 kB to themselves, while everything
  // asked for until the home shows has 80.
  const first = readFileSync(`${SITE}/index.html`, 'utf8').match(/\/assets\/[^"]+/g)!
  expect(kilobytesOfScript(first)).toBeLessThanOrEqual(50)
  expect(kilobytesOfScript(files())).toBeLessThanOrEqual(80)
  expect(files().length).toBeLessThanOrEqual(10)
  expect(sockets).toEqual([])

  // No socket may be open while time stands. Once it runs, one must appear, which shows that the
  // connection was put off and not left out.
  await page.clock.resume()
  await expect.poll(() => sockets).not.toEqual([])
})

test("the home's data do not wait for its code, and are asked for once", async ({ app, page }) => {
  const asked = page.waitForResponse('**/GetAreaCofig')
  // The shell's script is let through only after the data have arrived. If the data waited for
  // that script, each would wait for the other and the test would time out.
  await page.route('**/shell-*', (route) => asked.then(() => route.continue()))
  await app.start()
  await expect(app.text('醉美泸州')).toBeVisible()
  expect(sent('GetAreaCofig')).toHaveLength(1)
})

test('what is out of view is built later, or as soon as the user scrolls there', async ({ app }) => {
  await startWithTimeStopped(app)
  const cards = app.top.locator('.cards')
  await expect(cards).toHaveCount(0)
  // The clock is still stopped, so it is the scrolling that builds the cards and not a timer.
  await app.top.locator('.home').evaluate((home) => home.scrollTo(0, home.scrollHeight))
  await expect(cards).toHaveCount(1)
})

test('the code of the likely next screens is there before the tap', async ({ app, page }) => {
  const files = noteFiles(page)
  const fetched = (screen: string) => expect.poll(() => files().join()).toContain(`/${screen}-`)
  await app.start()
  await fetched('ScenicListPage')
  await fetched('ScenicDetailsPage')
  expect(files().join()).not.toContain('FillOrder2Page')
  await expect.poll(() => sent('GetShowConfig')).toHaveLength(2)

  await app.tap('景区')
  await app.text('月亮湾湿地公园').tap()
  await fetched('FillOrder2Page')
  // Still two, as before the tap: opening the details has sent no further request of this kind.
  expect(sent('GetShowConfig')).toHaveLength(2)
})

test("the details' code comes with their list's, not when the phone is idle", async ({ app, page }) => {
  const files = noteFiles(page)
  await startWithTimeStopped(app)
  expect(files().join()).not.toContain('/ScenicDetailsPage-')
  // One millisecond more makes the click younger than the listener on the home's button, as in the
  // start above.
  await page.clock.runFor(1)
  await app.button('景区').dispatchEvent('click')
  await expect.poll(() => files().join()).toContain('/ScenicDetailsPage-')
})

test('a listing that was open before stands at once, until it turns out to be gone', async ({ app }) => {
  const about = app.text('游客须知| 景点介绍>')
  await app.open('ScenicListPage')
  await app.text('月亮湾湿地公园').tap()
  await expect(about).toBeVisible()
  await app.back()

  // The reply is held and will be a refusal. Until the release the page can show only what it knew
  // from the first visit.
  const release = hold('ShowDetail', { refuse: '景点已下架' })
  await app.text('月亮湾湿地公园').tap()
  await expect(about).toBeVisible()
  release()
  await expect(app.button('重试')).toBeVisible()
})

test('an order is made from the details as they are, not as they were known', async ({ app }) => {
  const spot = app.text('翠岭云海风景区').first()
  const { details } = spotOf(1001)
  details.WritePersonInfo = 0
  await app.open('ScenicListPage', {}, { user: true })
  await spot.tap()
  await expect(app.button('立即预定').first()).toBeVisible()
  await app.back()

  // The sandbox's own record changes between the two visits, so the known details say 0 and the
  // fresh ones 1. The order has to wait for the held reply, and the total of two requests shows
  // that it joins the one already under way.
  details.WritePersonInfo = 1
  const release = hold('ShowDetail')
  await spot.tap()
  await app.button('立即预定').first().tap()
  await expect(app.loading).toBeVisible()
  release()
  await app.tap('增加')
  await expect(app.text('需填写2位游客信息')).toBeVisible()
  expect(sent('ShowDetail')).toHaveLength(2)
})

test('a known listing can be read on when it gets no reply, and only an order asks for it again', async ({ app }) => {
  const spot = app.text('翠岭云海风景区').first()
  const withoutReply = async (act: () => Promise<void>) => {
    next('ShowDetail', { drop: true })
    // Listening starts before the act, so that a request that fails at once is still noticed.
    const failed = app.page.waitForEvent('requestfailed')
    await act()
    await failed
  }
  await app.open('ScenicListPage', {}, { user: true })
  await spot.tap()
  await expect(app.button('立即预定').first()).toBeVisible()
  await app.back()

  await withoutReply(() => spot.tap())
  // The refresh on opening has failed without closing the page. This first order asks again and
  // fails with a toast, and the next tap gets a normal reply and reaches the payment.
  await withoutReply(() => app.button('立即预定').first().tap())
  await expect(app.toast).toHaveText('请求失败')
  await app.button('立即预定').first().tap()
  await expect(app.button('立即付款')).toBeVisible()
})

test("a screen's requests do not wait for its slide", async ({ app, page }) => {
  await app.open('ScenicListPage')
  // A trial click makes all the checks but does not click. The row is thus ready before the slide
  // is stretched to 1000 seconds, and the class at the end proves that the slide was still
  // running.
  await app.text('月亮湾湿地公园').click({ trial: true })
  await page.addStyleTag({ content: '.layer { --slide: 1000s !important }' })
  await app.text('月亮湾湿地公园').tap()
  for (const path of ['ShowDetail', 'TickType', 'GetShowConfig']) await expect.poll(() => sent(path)).toHaveLength(1)
  await expect(app.top).toHaveClass(/screen-enter-active/)
})
