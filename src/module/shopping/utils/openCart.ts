/*
 * Opens the cart page for a shop, provided that `hasUser` agrees.
 */
import { push } from '@/common/navigation/stack'
import { hasUser } from '@/common/page/session'
import { HomeOrCartPage } from '../page'

export function openCart(shopId: string) {
  if (hasUser()) void push(HomeOrCartPage, { shopId })
}
