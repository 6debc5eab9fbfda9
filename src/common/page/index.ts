export const PayPage = () => import('./PayPage.vue')
