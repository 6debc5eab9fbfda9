import { meals } from '../../sandbox/food/tables'
import type { App } from '../support/App'
import { expect } from '../support/test'

/** It takes bookings and offers three coupons. */
export const RIVERSIDE = '3001'

/** Its meals last until midnight, so that a journey can book one of today's at any hour. */
export function openRestaurant(app: App, user = true) {
  for (const meal of meals) meal.EndTime = '24:00'
  return app.open('MerchantDetailsPage', { id: RIVERSIDE }, { user })
}

export const row = (app: App, name: string) => app.top.locator('.menu-row').filter({ hasText: name }).last()

export const plus = (app: App, name: string) => row(app, name).getByRole('button', { name: '增加' })

export async function add(app: App, name: string, times = 1) {
  for (let tap = 0; tap < times; tap++) await plus(app, name).tap()
}

export const expectTotal = (app: App, yuan: string) => expect(app.button('合计')).toHaveText(`合计：￥${yuan}明细`)

export async function openForm(app: App, button: '预约' | '现场点餐') {
  await app.tap(button)
  await app.tap('确定')
  await expect(app.text('填写用餐信息')).toBeVisible()
}
