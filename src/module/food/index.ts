export { FoodInfo } from './model/FoodInfo'
export { ShopList } from './model/MerchantListInfo'
export { searchRestaurants } from './utils/listHttp'
export { getMenu } from './utils/menuHttp'
export { default as DishRow } from './widget/DishRow.vue'
export { default as RestaurantRow } from './widget/RestaurantRow.vue'

/**
 * Called instead of imported, so that the page's code is loaded by its dynamic import when first
 * asked for, not along with this index.
 */
export const MerchantListPage = () => import('./page/MerchantListPage.vue')
export const MerchantDetailsPage = () => import('./page/MerchantDetailsPage.vue')
