import { day } from '../../sandbox/kit/time'
import type { App } from '../support/App'
import { expect } from '../support/test'

/** Both have every kind of room; at the spa a coupon pays for the cheapest. */
export const [RIVER_CITY, SPA] = ['2001', '2003']

export const openHotel = (app: App, id = RIVER_CITY) => app.open('HotelDetailsPage', { id }, { user: true })

export const roomRow = (app: App, name: string) => app.top.getByRole('listitem').filter({ hasText: name })

export const tapBook = (app: App, name: string) => roomRow(app, name).getByRole('button', { name: '在线预定' }).tap()

/** From a hotel's details to the order form, with the first saved traveller as its guest. */
export async function book(app: App, name: string) {
  await tapBook(app, name)
  await expect(guest(app, 1).name).toHaveValue('林小满')
}

export function guest(app: App, number: number) {
  const row = app.top.getByRole('group', { name: `入住人${number}` })
  return { name: row.getByLabel('姓名'), certNo: row.getByLabel('身份证号码') }
}

export async function typeGuest(app: App, number: number, name: string, certNo = '11010519491231002X') {
  await guest(app, number).name.fill(name)
  await guest(app, number).certNo.fill(certNo)
}

export async function order(app: App) {
  await app.tap('下订单')
  await expect(app.text('费用明细')).toBeVisible()
  await app.tap('下订单')
}

export const tapDay = (app: App, days: number) => app.button(day(days).replace(/-0?(\d+)-0?(\d+)/, '年$1月$2日')).tap()

export async function chooseStay(app: App, from: number, to: number) {
  await app.button(/入住.*离店/).tap()
  await tapDay(app, from)
  await tapDay(app, to)
}
