export { BlueLockPage } from './page'

/**
 * The page's module is loaded when this is called, not along with this index.
 */
export const OrderPage = () => import('./page/OrderPage.vue')
