/*
 * Opens a bench screen for an order, taps a service there and reads its answer as JSON from the
 * page's output element.
 */
import type { Body } from '../../sandbox/kit/route'
import type { App } from '../support/App'
import { expect } from '../support/test'

/**
 * `props` is spread last, so it can replace even the id.
 */
export const openBench = (app: App, order: Body, props = {}) =>
  app.open('StayBench', { id: order.oi_ID, ...props }, { user: true })

/** What the bench's last service answered; null stands for none. */
export async function answered(app: App) {
  // The service answers later, so the text is read only once there is some.
  const output = app.page.locator('output')
  await expect(output).not.toBeEmpty()
  return JSON.parse((await output.textContent())!)
}

export async function ask(app: App, service: string) {
  await app.tap(service)
  return answered(app)
}
