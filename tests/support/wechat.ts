import { expect } from '@playwright/test'
import type { App } from './App'

/** The sandbox's page that plays WeChat. */
export const weChat = (app: App) => app.top.frameLocator('iframe[title="微信"]')

export async function answerInWeChat(app: App, button: '确认支付' | '模拟支付失败' | '允许' | '取消') {
  // Taps inside a frame are not held back until the sheet around it has arrived.
  await expect(
    app.page.locator('.as-sheet:not(.screen-enter-active, .screen-leave-active) iframe[title="微信"]'),
  ).toBeVisible()
  await weChat(app).getByRole('button', { name: button }).tap()
}

/** By its title: an order's details name the amount too. */
export const expectPayPage = (app: App) =>
  expect(app.top.getByRole('heading', { name: '支付', exact: true })).toBeVisible()

/** From the payment screen to the paid order. */
export async function payInWeChat(app: App) {
  await expectPayPage(app)
  await app.tap('立即支付')
  await answerInWeChat(app, '确认支付')
  await expect(app.toast).toHaveText('支付成功')
}

/** From the payment screen back to the booking form, which points at the order first. */
export async function leaveUnpaid(app: App) {
  await expectPayPage(app)
  await app.tap('返回')
  await app.tap('知道了')
}
