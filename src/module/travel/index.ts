export { getTravelProductList2 } from './utils/goHttp'
export { default as FoundTourRow } from './widget/FoundTourRow.vue'

export const TravelListPage = () => import('./page/TravelListPage.vue')
export const TravelProductPage = () => import('./page/TravelProductPage.vue')
export const TravelProductDetailsPage = () => import('./page/TravelProductDetailsPage.vue')
