export { HotelListing } from './model/HotelListing'
export { searchHotels } from './utils/goHttp'
export { default as HotelRow } from './widget/HotelRow.vue'
