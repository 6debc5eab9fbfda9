import { expect } from '@playwright/test'
import type { App } from './App'

/** The large title of the home tab, which tells whose home is shown. */
export const homeTitle = (app: App) => app.top.locator('.home-header h1')

export const cityButton = (app: App) => app.top.locator('.home-title-bar .city')

export async function pickCity(app: App, name: string) {
  await cityButton(app).tap()
  await expect(app.text('热门城市')).toBeVisible()
  await app.tap(name)
  await expect(cityButton(app)).toHaveText(name)
}
