import type { Page } from '@playwright/test'
import { READY } from '../../sandbox/kit/users'
import { connections } from '../../sandbox/notifications'
import type { App } from '../support/App'
import { expect } from '../support/test'

export const INSERT = 'sos/Alarm/Insert'
export const RECORD = 'ResourceRecord/Insert'

/** From the home tile, once the desk's news can reach the phone. Only the workbench has a map key. */
export async function openSosDialog(app: App, { onWorkbench = false } = {}) {
  await (onWorkbench ? app.open('HomePagePage', {}, { user: true }) : app.start({ user: true }))
  await expect.poll(() => connections(READY.id, 'tls')).toHaveLength(1)
  await app.button(/救助/).tap()
}

export async function raise(app: App, kind: '网络报警' | '静默报警') {
  await app.tap(kind)
  await app.tap('确定')
}

/** The browser's page then holds the number that it has dialled. */
export const giveTelephone = (page: Page) =>
  page.evaluate(`Object.defineProperty(navigator, 'userAgent', { value: 'Android' })
    void (window.open = (url) => (window.dialled = url))`)

export const badge = (app: App, name: string | RegExp) => app.top.getByRole('img', { name })
