/*
 * Drives the app's start in a browser, from consent and the update check through the splash and
 * its login to the home. Stored settings and the sandbox's replies are arranged before the step
 * that asks for them, since a reply arranged later would miss its request. The tests then judge by
 * what the screen shows and by the requests that `sent` lists. `hold` keeps a reply back until the
 * function it returned is called, which lets a test fix the order of events.
 */
import { hold, next, sent } from '../../sandbox/kit/controls'
import { FRIEND, READY } from '../../sandbox/kit/users'
import { latest } from '../../sandbox/update'
import { agreement, logIn, openMine } from '../support/account'
import type { App } from '../support/App'
import { expect, test } from '../support/test'

async function launch(app: App, stored: Record<string, string> = {}) {
  // `stored` is spread last, so a test can override the consent given here.
  await app.store({ privacyPolicy: 'true', ...stored })
  await app.page.goto('/')
}

const countdown = (app: App) => app.page.getByRole('timer')
const expectHome = (app: App) => expect(app.tab('首页')).toBeVisible({ timeout: 15_000 })

test('nothing is sent before consent, which is asked until it is given, and then no more', async ({ app, page }) => {
  await launch(app, { privacyPolicy: '', unionid: READY.unionId })
  await app.tap('《翠岭游方隐私政策》')
  await expect(app.top.frameLocator('iframe').getByText('一、我们收集的信息')).toBeVisible()
  await app.tap('关闭')
  await app.tap('不同意')
  await expect(app.text('同意隐私政策后，才能使用翠岭游方')).toBeVisible()
  await expect(app.button('进入首页')).toHaveCount(0)
  // Must stay ahead of the consent below, which sets off the login.
  expect(sent('')).toEqual([])

  await app.tap('重新查看')
  await app.tap('同意')
  await expect(countdown(app)).toBeVisible()
  await expectHome(app)
  expect(sent('UserInfo/Login')).toMatchObject([{ unionId: READY.unionId }])

  // A reload rather than `launch`, which would overwrite the consent just given.
  await page.reload()
  await expectHome(app)
})

test('the home is fetched once, during the splash, and its first frame lacks nothing', async ({ app, page }) => {
  await launch(app, { unionid: READY.unionId })
  // Polls inside the page and takes text and icons in the same pass that first finds `.shell`; a
  // retrying `expect` would let late content through. An icon counts only once loaded
  // (`naturalWidth`) and laid out (`offsetWidth`).
  const firstFrame = await page.waitForFunction(() => {
    const home = document.querySelector('.shell')
    const icons = [...document.querySelectorAll<HTMLImageElement>('.icon-grid img')]
    return home && { text: home.textContent, icons: icons.filter((it) => it.naturalWidth && it.offsetWidth).length }
  })
  expect(await firstFrame.jsonValue()).toEqual({ text: expect.stringMatching(/会员:128506人.*醉美泸州/s), icons: 10 })
  expect(sent('GetAreaCofig')).toHaveLength(1)
  expect(sent('ZefPlatInfo')).toEqual([{ token: expect.stringMatching(/./) }])
})

test('a home that got no reply during the splash is asked for again', async ({ app }) => {
  next('GetAreaCofig', { status: 502 })
  await launch(app)
  await expectHome(app)
  await expect(app.text('醉美泸州')).toBeVisible()
})

test('a stored password logs in again, and a changed one leads on as a guest', async ({ app, page }) => {
  await app.open('LoginPage', { popOnSuccess: true })
  await logIn(app)
  await app.start({ stored: { unionid: '' } })
  // One request comes from the form, the equal second one from the start after it, using the
  // stored password.
  await expect
    .poll(() => sent('UserInfo/Login'))
    .toEqual(Array(2).fill({ userID: READY.phone, password: READY.password }))

  next('UserInfo/Login', { refuse: '账号或密码错误' })
  await page.reload()
  await expect(app.toast).toHaveText('账号或密码错误')
  await expectHome(app)
})

test('the countdown waits for a slow login, but the button does not', async ({ app }) => {
  const release = hold('UserInfo/Login')
  await launch(app, { unionid: READY.unionId })
  await expect(countdown(app)).toHaveText('0')
  await expect(app.button('进入首页')).toBeInViewport({ ratio: 1 })
  await app.tap('进入首页')
  await expectHome(app)
  // Released only now, so the home was reached with the login still unanswered.
  release()
})

test('a login form that the stored login overtakes closes by itself, even one that is not there yet', async ({
  app,
  page,
}) => {
  // First round: the form is on screen when the login is answered. Second round: its chunk is held
  // until `fetchForm`, so the login is answered before the form exists.
  for (const isThere of [true, false]) {
    let fetchForm!: () => void
    const fetching = new Promise<void>((resolve) => (fetchForm = resolve))
    if (!isThere) await page.route('**/LoginPage-*', (route) => fetching.then(() => route.continue()))
    const release = hold('UserInfo/Login')
    await app.start({ stored: { unionid: READY.unionId } })
    await openMine(app, '登录')
    if (isThere) await expect(app.field('输入手机号')).toBeVisible()
    release()
    await expect(app.text(READY.phone)).toBeVisible()
    fetchForm()
    await expect(app.screens).toHaveCount(1)
  }
  // One stored login per round, so the form itself sent none.
  expect(sent('UserInfo/Login')).toHaveLength(2)
})

test('whoever is being logged in by hand comes before the stored login', async ({ app, page }) => {
  const answerStored = hold('UserInfo/Login')
  await app.start({ stored: { unionid: READY.unionId } })
  await openMine(app, '登录')
  await app.fill({ 输入手机号: FRIEND.phone, 输入密码: FRIEND.password })
  await agreement(app).check()
  // A second hold, for the login by hand, so that the two replies can be released separately.
  const answer = hold('UserInfo/Login')
  await app.tap('登录')
  await expect.poll(() => sent('UserInfo/Login')).toHaveLength(2)
  // Starts listening before the release and is awaited after it, or the response could slip by.
  // `finished` then makes sure the stored reply has arrived whole while the one by hand is still
  // pending.
  const stored = page.waitForResponse('**/UserInfo/Login')
  answerStored()
  await (await stored).finished()
  answer()
  await expect(app.text(FRIEND.phone)).toBeVisible()
})

test('when the home cannot be loaded, the next try works', async ({ app, page }) => {
  await page.route('**/shell-*', (route) => route.abort())
  await launch(app)
  await expect(app.toast).toHaveText('页面加载失败，请重试')
  await expect(app.button('进入首页')).toBeInViewport({ ratio: 1 })
  // Without this the second try would be aborted too.
  await page.unrouteAll()
  await app.tap('进入首页')
  await expectHome(app)
})

test('an update is offered before the countdown, and may be declined', async ({ app }) => {
  latest.version = '99.0.0'
  await launch(app)
  await expect(app.text('发现新版本：99.0.0')).toBeVisible()
  await expect(app.text('门票预订更快捷')).toBeVisible()
  await expect(countdown(app)).toBeHidden()
  await app.tap('取消')
  await expectHome(app)
})

test('a forced update cannot be passed, not even by being faster than the check', async ({ app }) => {
  Object.assign(latest, { version: '99.0.0', forced: true })
  const release = hold('AppVersion/Latest')
  await app.start()
  release()
  // The list form demands exactly one button, so there is none to decline with.
  await expect(app.top.getByRole('button')).toHaveText(['更新'])
  await app.back()
  await app.tap('更新')
  await expect(app.toast).toHaveText('请在手机App中更新')
  await expect(app.text('发现新版本：99.0.0')).toBeVisible()
})

// An error status, a success code with an array as data, and a promise that never settles, where
// the app has to stop waiting by itself.
for (const [fault, mishap] of Object.entries({
  'is down': { status: 500 },
  'talks nonsense': { body: '{"resultcode":"200","data":[]}' },
  'never answers': { delay: new Promise(() => {}) },
}))
  test(`the app starts when the update service ${fault}`, async ({ app }) => {
    next('AppVersion/Latest', mishap)
    await launch(app)
    await expectHome(app)
  })

test('settings that cannot be read count as not stored', async ({ app }) => {
  // The cut-off JSON in `privacyPolicy` cannot be parsed, so consent is asked for again.
  await launch(app, { privacyPolicy: '{"', smsLogin: '?', userName: READY.phone, city: '{"sm_af', allCity: '[' })
  await app.tap('同意')
  await expectHome(app)
  expect(sent('UserInfo/Login')).toEqual([])
})
