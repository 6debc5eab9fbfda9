/*
 * Ends both logins on the sandbox's side while the app stays open, and checks who pays for a new
 * one. The number of 'UserInfo/Login' requests is the measure: it is taken before the app comes
 * back, must not change through the waking itself, and rises by one when the user acts.
 * `passNight` therefore has to run after the screen has loaded with the old tokens.
 */
import { accounts } from '../../sandbox/chat/accounts'
import { messages } from '../../sandbox/chat/messages'
import { sent } from '../../sandbox/kit/controls'
import { users } from '../../sandbox/kit/users'
import { logIn } from '../support/account'
import { comeBack } from '../support/fingers'
import { expect, test } from '../support/test'
import { openChat, openMessages, rows, say } from './support'

/** Both logins have run out: the app's and the chat's. */
function passNight() {
  users[0]!.token = 'of a later login'
  accounts[0]!.Token = 'of a later login'
}

const logins = () => sent('UserInfo/Login').length

test('the messages that wait are there for who looks, but waking alone renews no login', async ({ app }) => {
  await openMessages(app)
  await app.expectRows(2)
  passNight()
  const before = logins()
  await comeBack(app)
  await expect(app.button('请求失败，点击重试')).toBeVisible()
  await app.expectRows(2)
  expect(logins()).toBe(before)

  await app.tab('首页').tap()
  await app.tab('消息').tap()
  await expect(rows(app)).toHaveText([/管家小翠.*2$/s, /周远山/])
  expect(logins()).toBe(before + 1)
})

test('an open chat goes on with what the user says', async ({ app }) => {
  await openChat(app)
  passNight()
  const before = logins()
  const asked = sent('SelRecChatMsg').length
  await comeBack(app)
  // At least three more fetches must have gone out, so the chat has tried repeatedly before the
  // logins are compared.
  await expect.poll(() => sent('SelRecChatMsg').length).toBeGreaterThan(asked + 2)
  expect(logins()).toBe(before)

  await say(app, '早上好')
  await expect.poll(() => messages.at(-1)!.Content).toBe('早上好')
  await expect(app.text('连接不稳定，正在重试...')).toBeHidden()
  // One renewal serves the send as well as the fetches.
  expect(logins()).toBe(before + 1)
})

test('where no login is stored, who looks for messages is asked for one', async ({ app }) => {
  await app.open('MessageListPage', {}, { user: true })
  await app.expectRows(2)
  passNight()
  await comeBack(app)
  await app.tap('请求失败，点击重试')
  await expect(app.toast).toHaveText('登录已失效，请重新登录')
  // Declining the first request must not use it up: the next tap asks again.
  await app.tap('关闭')
  await app.tap('请求失败，点击重试')
  await logIn(app)
  await expect(app.button('请求失败，点击重试')).toBeHidden()
  await app.expectRows(2)
})
