export const HomePagePage = () => import('./page/HomePagePage.vue')
