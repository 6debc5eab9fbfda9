export const OrderPage = () => import('./page/OrderPage.vue')
