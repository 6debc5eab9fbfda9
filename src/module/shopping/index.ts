export { searchProducts } from './utils/goHttp'
export { default as ProductRow } from './widget/ProductRow.vue'

export const CommodityDetailsPage = () => import('./page/CommodityDetailsPage.vue')
