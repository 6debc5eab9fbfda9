import { READY } from '../../sandbox/kit/users'
import { connections } from '../../sandbox/notifications'
import type { App } from '../support/App'
import { expect } from '../support/test'

export const rows = (app: App) => app.top.getByRole('listitem')

/** Goes to the "消息" tab, and waits until news can reach it. */
export async function openMessages(app: App, user = READY) {
  await app.start({ user })
  await app.tab('消息').tap()
  await expect.poll(() => connections(user.phone)).toHaveLength(1)
}

export async function say(app: App, text: string) {
  await app.fill({ 输入消息: text })
  await app.tap('发送')
}
