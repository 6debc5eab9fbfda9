/**
 * Exports each guide page as a loader, which imports the page only when called.
 */
export const AudioGuidePage = () => import('./page/AudioGuidePage.vue')
export const FoodListPage = () => import('./page/FoodListPage.vue')
export const NearbyHotelListPage = () => import('./page/NearbyHotelListPage.vue')
export const TravelStrategyPage = () => import('./page/TravelStrategyPage.vue')
