/*
 * Shared steps and fixtures for the mall tests. Cart lines are written straight into the sandbox's
 * memory, so they must be there before the app asks for the cart, while the other helpers act on
 * the app's topmost screen or wait for it to be ready.
 */
import { READY } from '../../sandbox/kit/users'
import { newId } from '../../sandbox/kit/state'
import { skus } from '../../sandbox/mall/catalogue'
import { cartLines } from '../../sandbox/mallOrders'
import type { App } from '../support/App'
import { expect } from '../support/test'

export const UMBRELLA = { id: '7011', shopId: '4004' }
export const BOOKMARK = { id: '7101', shopId: '4004' }

/**
 * The `!` hides a miss: a wrong name or style gives undefined, which shows up only where the sku
 * is used.
 */
export const skuOf = (name: string, style = '简装') =>
  skus.find((sku) => sku.product.name === name && sku.style === style)!

/**
 * The line belongs to READY, so a test sees it only when signed in as that user.
 */
export function putInCart(name: string, count = 1, id = newId()) {
  cartLines.push({ id, userId: READY.id, sku: skuOf(name), count })
}

export const badge = (app: App) => app.top.locator('.badge:visible')
export const line = (app: App, name: string) => app.top.getByRole('listitem').filter({ hasText: name })

export async function openProduct(app: App, product = UMBRELLA) {
  await app.open('CommodityDetailsPage', product, { user: true })
  await expect(app.text(/￥[\d.]+起/)).toBeVisible()
}

/** On the sheet that is opening. */
export async function choose(app: App, ...values: string[]) {
  for (const value of values) await app.button(value).tap()
  await app.tap('确定')
}

export async function openCart(app: App) {
  await app.button(/^购物车/).tap()
  await expect(app.text('为您推荐')).toBeVisible()
  // The heading can be there while a request is still running, so callers get the cart only after
  // loading has ended.
  await expect(app.loading).toBeHidden()
}
