import { expect } from '@playwright/test'
import type { App } from './App'

const ENTRY = '.van-picker-column__item'

/** The entries at which the wheels of the open picker stand. */
export const wheels = (app: App) => app.top.locator(`${ENTRY}--selected`)

/** Turns the wheels, from the left, to these entries: `turnWheels(app, '四川省', '泸州市')`. */
export async function turnWheels(app: App, ...texts: string[]) {
  for (const [column, text] of texts.entries()) {
    const wheel = app.top.locator('.van-picker-column').nth(column)
    await wheel.getByText(text, { exact: true }).dispatchEvent('click')
    await expect(wheel.locator(`${ENTRY}--selected`)).toHaveText(text)
  }
}

/** Turns the wheels and confirms: `pickOnWheels(app, '1990年', '5月', '1日')`. */
export async function pickOnWheels(app: App, ...texts: string[]) {
  await turnWheels(app, ...texts)
  await app.tap('确定')
}

/** The wheels of a traveller's birth date, which end today. */
export async function openBirthDate(app: App, BornDate: string) {
  await app.open('AddTheVisitorsPage', { info: { BornDate } }, { user: true })
  await app.button('出生日期').click()
  await expect(wheels(app)).toHaveCount(3)
}
