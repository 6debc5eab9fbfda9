import { READY } from '../../sandbox/kit/users'
import type { App } from './App'
import { expect } from './test'

export const agreement = (app: App) => app.checkbox('阅读并同意')

/** Logs in on the login screen that is showing, or about to; as the ready account unless given. */
export async function logIn(app: App, { phone = READY.phone, password = READY.password } = {}) {
  await app.fill({ 输入手机号: phone, 输入密码: password })
  await agreement(app).check()
  await app.tap('登录')
  await expect(app.field('输入手机号')).toBeHidden()
}

/** Goes to the "我的" tab and taps one of its rows. */
export async function openMine(app: App, row: string) {
  await app.tab('我的').tap()
  await app.button(row).tap()
}

export async function expectOnlyLogin(app: App) {
  await expect(app.text('欢迎来到翠岭游方')).toBeVisible()
  await expect(app.screens).toHaveCount(1)
}
