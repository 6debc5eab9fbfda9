/*
 * Drives the app in a browser against a sandbox service and checks how a login is kept, renewed
 * and given up. The journeys act through `app`, but read and change the service's state directly:
 * tokens in `users`, recorded requests through `sent`, notification sockets through `connections`
 * and `pushFrame`. Many follow one path: begin with a user, void the token, do something that
 * needs it, log in, and see whether the interrupted action goes on or is dropped. `hold` and
 * `next` arrange how a coming request is answered, so they have to be called before it goes out.
 */
import type { Page, Route } from '@playwright/test'
import { hold, next, sent } from '../../sandbox/kit/controls'
import { smsCodes } from '../../sandbox/kit/sms'
import { aUser, FRIEND, READY, users } from '../../sandbox/kit/users'
import { aFrame, connections, pushFrame } from '../../sandbox/notifications'
import { messages } from '../../sandbox/sos/messages'
import { agreement, expectOnlyLogin, logIn, openMine } from '../support/account'
import { book, openHotel, order } from '../hotels/support'
import { say } from '../message/support'
import { giveTelephone, INSERT, openSosDialog, raise } from '../sos/support'
import type { App } from '../support/App'
import { cards } from '../support/saved'
import { expect, test } from '../support/test'
import { expectPayPage } from '../support/wechat'

/** The names of the encrypted secrets. */
const secretsOf = (page: Page) =>
  page.evaluate(
    () =>
      new Promise((resolve) => {
        // Opening a database that does not exist would create it. The upgrade is therefore
        // aborted, so that looking leaves no empty vault behind; the open then fails and the
        // answer is an empty list.
        const opening = indexedDB.open('vault')
        opening.onupgradeneeded = () => opening.transaction!.abort()
        opening.onerror = () => resolve([])
        opening.onsuccess = () => {
          const names = opening.result.transaction('secrets').objectStore('secrets').getAllKeys()
          names.onsuccess = () => resolve(names.result)
        }
      }),
  )

test('a login lasts over a restart, until the password is changed or the user logs out', async ({ app, page }) => {
  // Takes the whole store as one text, so a secret is found under whatever key it was put.
  const storage = () => page.evaluate(() => JSON.stringify(localStorage))
  await app.start()
  await openMine(app, '登录')
  await app.fill({ 输入手机号: READY.phone, 输入密码: 'wrong-one' })
  await agreement(app).tap()
  await app.tap('登录')
  await expect(app.toast).toHaveText('账号或密码错误')
  await logIn(app)
  await expect(app.text('林***')).toBeVisible()
  // Polled, because the sockets open in their own time after the screen has changed.
  await expect.poll(() => connections(READY.id).length).toBe(2)
  await expect.poll(() => secretsOf(page)).toEqual(['password'])
  // The password may be named in the vault, but neither it nor the token may be readable in
  // localStorage.
  expect(await storage()).not.toContain(READY.password)
  expect(await storage()).not.toContain(users[0]!.token)

  await app.restart(true)
  await openMine(app, '修改密码')
  await app.fill({ 原密码: READY.password, 新密码: 'cuiling456', 确认新密码: 'cuiling456' })
  await app.tap('提交')
  await expectOnlyLogin(app)
  // The login screen alone would not prove that the old login has ended; its sockets have to be
  // closed as well.
  await expect.poll(() => connections(READY.id).length).toBe(0)

  await logIn(app, { password: 'cuiling456' })
  await openMine(app, '退出登录')
  await expectOnlyLogin(app)
  // The back key must not bring back a screen of the user who has just logged out.
  await app.back()
  await expectOnlyLogin(app)
  await expect.poll(() => connections(READY.id).length).toBe(0)
  await expect.poll(() => secretsOf(page)).toEqual([])
  expect(await storage()).not.toContain(READY.phone)

  // Counted before the restart, so that an equal count after it proves that no silent login was
  // tried.
  const logins = sent('UserInfo/Login').length
  await app.restart()
  await app.tab('我的').tap()
  await expect(app.button('登录')).toBeVisible()
  expect(sent('UserInfo/Login')).toHaveLength(logins)
})

test('a login survives a restart right after it, however slow the keystore', async ({ app, page }) => {
  await app.start()
  // Holds back the vault's script for one second, once, so that the restart can overtake the
  // storing of the password. Later requests for it pass at once.
  await page.route('**/browserVault-*', (route) => void setTimeout(() => route.continue(), 1000), { times: 1 })
  await openMine(app, '登录')
  await logIn(app)
  await app.restart()
  await app.tab('我的').tap()
  await expect(app.text('林***')).toBeVisible()
})

test('a logout shows no guest screen on its way, and the back key does not turn it aside', async ({ app, page }) => {
  await app.start({ user: true })
  // The promise resolves with the caught route itself, so the login screen's script stays on its
  // way until `continue` is called below. The parameter hides the imported `hold` here.
  const fetching = new Promise<Route>((hold) => void page.route('**/LoginPage-*.js', hold))
  await openMine(app, '头像')
  await app.tap('提交')
  const loginScreen = await fetching
  // The back key comes in the gap between logout and login screen. In that gap the user's screen
  // is still attached, while localStorage has already lost the user.
  await app.back()
  await expect(page.getByText('林***')).toBeAttached()
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(READY.unionId)
  await loginScreen.continue()
  await expectOnlyLogin(app)
})

/**
 * Changes the token in the sandbox while the app keeps its old one, so the app's next request that
 * needs a token is made with one that no longer fits.
 */
const voidToken = () => (users[0]!.token = 'of a later login')

test('when the token has run out, lists and alarms go on with one new login', async ({ app }) => {
  await app.start({ user: true })
  await expect.poll(() => connections(READY.id).length).toBe(2)
  voidToken()
  // Holding the answer opens a gap in which the service's notice arrives while the new login is
  // still under way. The app must not take the notice of its own login for that of another phone.
  const answerLogin = hold('UserInfo/Login')
  await openMine(app, '常用信息')
  await expect.poll(() => sent('UserInfo/Login')).toHaveLength(2)
  // The service tells every phone of the new login, this one too.
  pushFrame(READY.id, aFrame({ MessageType: 4 }), 'tls')
  answerLogin()
  await expect(cards(app)).toHaveCount(3)
  // The same notice once more, now after the answer. The count of two below, one login from the
  // start and one renewal, shows that it caused no third.
  pushFrame(READY.id, aFrame({ MessageType: 4 }), 'tls')
  await app.back()
  expect(sent('UserInfo/Login')).toHaveLength(2)

  voidToken()
  await app.tab('首页').tap()
  await app.button(/救助/).tap()
  await raise(app, '网络报警')
  await expect(app.field('输入消息')).toBeVisible()
})

test('when the token has run out and no password is stored, the login opens, and the entry goes out after it', async ({
  app,
}) => {
  await app.open('FeedbackPage', {}, { user: true })
  await app.fill({ 我们期待您的宝贵意见: '希望增加夜游线路' })
  voidToken()
  await app.tap('发送')
  await expect(app.toast).toHaveText('登录已失效，请重新登录')
  // Closing the login leaves the feedback as it was typed: the next tap sends it without filling
  // the field again.
  await app.tap('关闭')
  await app.tap('发送')
  await logIn(app)
  await expect(app.toast).toHaveText('感谢您的反馈')
  await expect(app.screens).toHaveCount(1)
})

test('whoever else logs in there gets nothing of the user before', async ({ app }) => {
  await app.open('ChatPage', {}, { user: true })
  voidToken()
  await say(app, '救命')
  // The message was written by the first user, so a different one must land on the home screen and
  // not in the chat with that message waiting.
  await logIn(app, FRIEND)
  await expect(app.tab('首页')).toBeVisible()
  await expect(app.screens).toHaveCount(1)
})

test('an alarm waits for a login by hand, however long that takes, but one by telephone asks for none', async ({
  app,
  page,
}) => {
  await openSosDialog(app, { onWorkbench: true })
  voidToken()
  await page.clock.install()
  await giveTelephone(page)
  await app.tap('电话报警')
  // The alarm by telephone is recorded although the token is void and nobody has logged in.
  await expect.poll(() => sent(INSERT)).toHaveLength(1)
  // The alarm over the network opens the login instead. Going back from there returns to the
  // dialog, where the alarm can be raised again.
  await app.tap('网络报警')
  await app.back()
  await expect(app.button('电话报警')).toBeVisible()

  await raise(app, '网络报警')
  await expect(app.field('输入手机号')).toBeVisible()
  // A full minute on the login screen must not make the waiting alarm give up.
  await page.clock.fastForward(60_000)
  const logins = sent('UserInfo/Login').length
  const answerLogin = hold('UserInfo/Login')
  // Not awaited yet, since its answer is held until the notice has been pushed.
  const login = logIn(app)
  await expect.poll(() => sent('UserInfo/Login').length).toBeGreaterThan(logins)
  pushFrame(READY.id, aFrame({ MessageType: 4 }), 'tls')
  answerLogin()
  await login
  await expect(app.field('输入消息')).toBeVisible()
})

test('whoever waits for the desk is asked once for the login that has run out', async ({ app, page }) => {
  await page.clock.install()
  await app.open('ChatPage', {}, { user: true })
  await app.expectRows(4)
  voidToken()
  await app.tap('关闭')
  // Ten seconds give the waiting chat time to ask the service again. The input still being visible
  // shows that the closed login did not come back by itself.
  await page.clock.runFor(10_000)
  await expect(app.field('输入消息')).toBeVisible()
  // Sending is a deed of the user, so this may open the login again. The four rows then become
  // five.
  await say(app, '救命')
  await logIn(app)
  await app.expectRows(5)
})

test('what was written to the desk without a network asks for the login that has run out meanwhile', async ({
  app,
  context,
}) => {
  await app.open('ChatPage', {}, { user: true })
  await app.expectRows(4)
  // The network goes first, so the app cannot learn of the void token before it is back.
  await context.setOffline(true)
  voidToken()
  await say(app, '救命')
  await expect(app.text('连接不稳定，正在重试...')).toBeVisible()
  // The chat is left while its message is still unsent; the login has to open from the home
  // screen, and the message has to go out after it.
  await app.back()
  await expect(app.screens).toHaveCount(1)
  await context.setOffline(false)
  await logIn(app)
  await expect.poll(() => messages.at(-1)).toMatchObject({ sos_cm_Content: '救命' })
})

/**
 * Goes from the login screen through the SMS code. The sandbox's code is read after the button has
 * asked for it, and typing waits for the first box to have the focus, because the keys go wherever
 * the focus is.
 */
async function logInByCode(app: App) {
  await app.fill({ 输入手机号: READY.phone })
  await agreement(app).tap()
  await app.tap('忘记密码')
  await app.tap('获取验证码')
  await expect(app.field('验证码第1位')).toBeFocused()
  await app.page.keyboard.type(smsCodes[READY.phone]!.code)
}

test('an alarm that waited for a login by SMS code leads to the desk', async ({ app }) => {
  await openSosDialog(app, { onWorkbench: true })
  voidToken()
  await raise(app, '网络报警')
  await logInByCode(app)
  await expect(app.field('输入消息')).toBeVisible()
  // Back from the desk lies the workbench, with no login or code screen left in between.
  await app.back()
  await expect(app.button('与接警员对话')).toBeVisible()
})

test('a booking that needed a new login by SMS code goes on to its payment', async ({ app }) => {
  await openHotel(app)
  await book(app, '高级大床房')
  // Voided after the room was booked and just before the order, so that the order is what meets
  // the void token.
  voidToken()
  await order(app)
  await logInByCode(app)
  await expectPayPage(app)
})

test('the next user sees nothing of the one before', async ({ app }) => {
  const other = { phone: '13912345678', password: 'another-one' }
  // The second user has to exist in the sandbox before logging in; the password after the spread
  // replaces one that `aUser` may have set.
  users.push({ ...aUser(other.phone), password: other.password })
  await app.start({ user: true })
  await openMine(app, '常用信息')
  await expect(cards(app)).toHaveCount(3)
  await expect.poll(() => connections(READY.id).length).toBe(2)
  // With no login under way, the same notice means that another phone has taken over, and the user
  // is sent to the login.
  pushFrame(READY.id, aFrame({ MessageType: 4 }))
  await expectOnlyLogin(app)

  await logIn(app, other)
  await openMine(app, '常用信息')
  await expect(app.text('暂无常用联系人')).toBeVisible()
  await app.tap('返回')
  await expect(app.text(other.phone)).toBeVisible()
  // Covers the masked name, the full name and the phone number, anywhere on the page.
  await expect(app.page.locator('body')).not.toContainText(/林\*|林小满|13800138000/)
})

test('the login names the first thing to mend, and keeps its entries without a connection', async ({ app }) => {
  // The entries add up over the rounds, each mending what the one before complained of. The space
  // after the phone number is refused, not trimmed; in the last round just the agreement is
  // missing.
  await app.open('LoginPage', { popOnSuccess: true })
  for (const [entries, message] of [
    [{}, '请输入手机号'],
    [{ 输入手机号: `${READY.phone} ` }, '手机号码格式不正确'],
    [{ 输入手机号: READY.phone }, '请输入密码'],
    [{ 输入密码: READY.password }, '阅读并同意《翠岭游方隐私政策》'],
  ] as const) {
    await app.fill(entries)
    await app.tap('登录')
    await expect(app.toast).toHaveText(message)
  }

  // Nothing is filled in after this line, so the detours to the policy and the sign-up must leave
  // phone and password in place.
  await app.tap('《翠岭游方隐私政策》')
  await expect(app.top.frameLocator('iframe').getByText('我们收集的信息')).toBeVisible()
  await app.tap('关闭')
  await app.tap('注册')
  await expect(app.field('输入密码')).toBeHidden()
  await app.tap('返回登录')
  await agreement(app).tap()
  next('UserInfo/Login', { drop: true })
  await app.tap('登录')
  await expect(app.toast).toHaveText('请求失败')
  await app.field('输入密码').press('Enter')

  expect(await app.result()).toBe(true)
  // The dropped attempt is recorded too. Two equal requests show that the tap and the Enter key
  // sent the same entries.
  expect(sent('UserInfo/Login')).toEqual(Array(2).fill({ userID: READY.phone, password: READY.password }))
})
