import { FRIEND, READY } from '../../sandbox/kit/users'
import { connections } from '../../sandbox/notifications'
import type { App } from '../support/App'
import { atRest } from '../support/fingers'
import { expect } from '../support/test'

export const rows = (app: App) => app.top.getByRole('listitem')

/** Goes to the "消息" tab, and waits until news can reach it. */
export async function openMessages(app: App, user = READY) {
  await app.start({ user })
  await app.tab('消息').tap()
  await expect.poll(() => connections(user.phone)).toHaveLength(1)
}

export async function openChat(app: App, name = FRIEND.name) {
  await openMessages(app)
  await app.tap(name)
  await expect(app.field('输入消息')).toBeVisible()
  await expect(rows(app).last()).toBeInViewport()
  await atRest(app)
}

export async function say(app: App, text: string) {
  await app.fill({ 输入消息: text })
  await app.tap('发送')
}

/** On a slow machine the page before them comes by itself: the top is near while the first one is drawn. */
export const expectMessages = (app: App, count: number) =>
  expect(rows(app).first()).toHaveAttribute('aria-setsize', new RegExp(`^(${count}|${count + 10})$`))
