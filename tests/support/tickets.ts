import { spotOf } from '../../sandbox/scenic'
import type { App } from './App'
import { expect } from './test'

/** Spot 1001 has time slots and names every visitor; spot 1002 does neither. */
export const [CLOUD_SEA, MOON_BAY] = ['1001', '1002']

/** Its time slots last until midnight, so that a journey can book one of today's at any hour. */
export function openSpot(app: App, id: string) {
  for (const slot of spotOf(id).slots) slot.EndTime = '24:00'
  return app.open('ScenicDetailsPage', { id }, { user: true })
}

/** From a spot's details to the order form of one ticket type. */
export async function book(app: App, ticket = '成人票') {
  await app.top.getByRole('listitem').filter({ hasText: ticket }).getByRole('button', { name: '立即预定' }).tap()
  await expect(app.text('填写订单')).toBeVisible()
}

export const visitor = (app: App, number: number) => app.top.getByRole('group', { name: `游客${number}` })

export const expectAmount = (app: App, yuan: string) => expect(app.button('订单金额')).toHaveText(`订单金额：￥${yuan}`)
