/*
 * Follows the app's notification connections, as the sandbox counts them, through logins, lost
 * networks and logouts. A logged-in user has two under the id, and tests wait for both before they
 * disturb anything. Connections are compared as objects, which tells a new one from one that
 * survived. A frame of type 4, or a login on another phone, must clear the user away; a reload or
 * a cut must not.
 */
import { hold, next } from '../../sandbox/kit/controls'
import { READY } from '../../sandbox/kit/users'
import { aFrame, connections, dropConnections, pushFrame } from '../../sandbox/notifications'
import { logIn, openMine } from '../support/account'
import { App } from '../support/App'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'

const ELSEWHERE = '您的账号在其他地方登录,如有异常请联系管理员'
const connected = () => expect.poll(() => connections(READY.id).length).toBe(2)

test('a login inside the app connects under the same shell', async ({ app }) => {
  await app.start()
  await openMine(app, '登录')
  expect(connections()).toEqual([])
  await logIn(app)
  await connected()
  await expect(app.tab('我的')).toHaveAttribute('aria-selected', 'true')
})

test('a silent login that ends after the shell has opened connects', async ({ app }) => {
  // Holding the login lets the shell open first, with no connection yet.
  const answerLogin = hold('UserInfo/Login')
  await app.start({ stored: { unionid: READY.unionId } })
  expect(connections()).toEqual([])
  answerLogin()
  await connected()
})

test('a chat login that met no network is made up for when the app comes back', async ({ app }) => {
  next('ExistsUserName', { drop: true })
  await app.start({ user: true })
  await connected()
  // A return may come before the failed attempt has ended, so it is repeated until the chat's
  // connection stands.
  await expect(async () => {
    await comeBack(app)
    expect(connections(READY.phone)).toHaveLength(1)
  }).toPass()
})

test('neither a reload nor a lost connection is a login elsewhere', async ({ app, page }) => {
  await app.start({ user: true })
  await connected()
  const old = connections()
  await app.restart(true)
  // Two entries, neither among the old ones: the reload has replaced both connections.
  await expect.poll(() => connections(READY.id).map((it) => old.includes(it))).toEqual([false, false])
  dropConnections()
  await connected()

  // A forced logout would have arrived before a ping is answered.
  await Promise.all(connections().map(({ socket }) => new Promise((pong) => socket.once('pong', pong).ping())))
  // The stored id outlives a reload and a cut, as it would not outlive a logout.
  expect(await page.evaluate(() => localStorage['CapacitorStorage.unionid'])).toBe(READY.unionId)
})

test('a login elsewhere, with a dialog open, leaves nothing of the user', async ({ app, page, browser }) => {
  await app.open('ShellBench', {}, { user: true, stored: { userName: READY.phone, unionid: READY.unionId } })
  await app.tap('进入首页')
  await connected()
  const old = connections()
  // `void` drops the result, so that evaluate does not wait for a dialog nobody answers.
  await page.evaluate('void shell.showCommonDialog("是否删除该地址？")')
  await expect(app.text('是否删除该地址？')).toBeVisible()

  const otherPhone = new App(await browser.newPage())
  // The watch for the toast starts together with the other login, because the toast may be gone
  // once that has finished.
  await Promise.all([otherPhone.start({ user: true }), expect(app.toast).toHaveText(ELSEWHERE, { timeout: 30_000 })])

  await expect(app.screens).toHaveCount(1)
  await expect(app.field('输入手机号')).toBeVisible()
  await expect(page.getByText('是否删除该地址？')).toBeHidden()
  // The two connections that remain are new, so they belong to the other phone.
  await expect.poll(() => connections().map((it) => old.includes(it))).toEqual([false, false])
  expect(await page.evaluate('shell.Constant.userInfo')).toBeUndefined()
  expect(await page.evaluate('JSON.stringify(localStorage)')).not.toMatch(`${READY.phone}`)
  expect(await page.evaluate('JSON.stringify(localStorage)')).not.toMatch(READY.unionId)

  // Now the roles change: this login pushes the other phone out.
  await logIn(app)
  await expect(otherPhone.field('输入手机号')).toBeVisible()
  await expect(app.tab('首页')).toBeVisible()
  await connected()
  await otherPhone.page.close()
})

test('the screens of the user go even when the login screen cannot be fetched', async ({ app, page }) => {
  await app.start({ user: true })
  await connected()
  await app.tab('推广').tap()
  // The login screen fails to load, so clearing the user's screens must not depend on it.
  await page.route('**/LoginPage*', (route) => route.abort())
  pushFrame(READY.id, aFrame({ MessageType: 4 }))

  await expect(app.toast).toHaveText(ELSEWHERE)
  await expect(app.tab('首页')).toHaveAttribute('aria-selected', 'true')
  await expect.poll(() => connections()).toEqual([])
})
