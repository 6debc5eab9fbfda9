export const MapPage = () => import('./page/MapPage.vue')
