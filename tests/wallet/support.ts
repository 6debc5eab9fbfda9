import type { App } from '../support/App'
import { expect } from '../support/test'

/** Taps one key for each character, on the amount's keypad or the password's. */
export async function press(app: App, keys: string) {
  for (const key of keys) await app.top.getByRole('button', { name: key, exact: true }).tap()
}

export async function enterPassword(app: App, digits: string) {
  await expect(app.text('输入支付密码')).toBeVisible()
  await press(app, digits)
}

export const shownCode = (app: App) => app.top.getByAltText('二维码')
