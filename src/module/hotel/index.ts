export { HotelListing } from './model/HotelListing'
export { searchHotels } from './utils/goHttp'
export { default as HotelRow } from './widget/HotelRow.vue'

export const HotelListPage = () => import('./page/HotelListPage.vue')
export const HotelDetailsPage = () => import('./page/HotelDetailsPage.vue')
