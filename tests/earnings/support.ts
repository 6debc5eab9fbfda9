import type { App } from '../support/App'
import { expect } from '../support/test'

export async function openRewards(app: App) {
  await app.start({ user: true })
  await app.tab('推广').tap()
  await expectTotals(app, '268.45', '860.0', '42.8')
}

/** What can be withdrawn, what has been, and what is not settled, in yuan. */
export const expectTotals = (app: App, ...yuan: [string, string, string]) =>
  expect(app.top.getByRole('definition')).toHaveText(yuan.map((amount) => `${amount}元`))

export const rows = (app: App) => app.top.getByRole('listitem').filter({ visible: true })

/** Never the title of the same name. */
export const press = (app: App, name: string) => app.top.getByRole('button', { name, exact: true }).tap()

export async function expectToast(app: App, button: string, text: string) {
  await press(app, button)
  await expect(app.toast).toHaveText(text)
}

/** Goes back, and waits until the screen has gone. */
export async function leave(app: App) {
  const count = await app.screens.count()
  await app.back()
  await expect(app.screens).toHaveCount(count - 1)
}
