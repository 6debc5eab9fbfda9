/*
 * Lists the businesses that the search covers, one per tab, and brings their different searches to
 * one shape. A tab passes page and keyword to its module's search and turns what is found into
 * `Result` rows. Scenic spots are described by their fields, while the other businesses draw their
 * own row component.
 */
import { ScenicDetailsPage } from '@/common/navigation/screens'
import { push } from '@/common/navigation/stack'
import { placeOf, splitPictures } from '@/common/utils/text'
import { RestaurantRow, searchRestaurants } from '@/module/food'
import { HotelRow, searchHotels } from '@/module/hotel'
import { getScenicList } from '@/module/scenic'
import { ProductRow, searchProducts } from '@/module/shopping'
import { FoundTourRow, getTravelProductList2 } from '@/module/travel'
import { h } from 'vue'
import type { Result } from '../model/Result'

/** The rows of a page, in every business's search. */
export const PAGE_SIZE = 10

/**
 * Undefined stands for no list at all and is passed on as such, apart from an empty page.
 */
type Search<T> = (page: number, keyword: string) => Promise<T[] | undefined>

export interface Business {
  label: string
  search: Search<Result>
}

/**
 * Ties a search to the conversion of its own row type. `T` stays inside, so that businesses with
 * different rows fit in one array.
 */
const business = <T>(label: string, find: Search<T>, toResult: (found: T, keyword: string) => Result): Business => ({
  label,
  // The keyword goes to the conversion as well, because a row may need it when opened.
  search: async (page, keyword) => (await find(page, keyword))?.map((found) => toResult(found, keyword)),
})

/** The tabs of the search: what each asks for, what a row shows and what it opens. */
export const BUSINESSES = [
  business('景区', getScenicList, (spot, keyword) => ({
    id: spot.tm_ts_ID,
    picture: splitPictures(spot.tm_ts_ShowImage)[0],
    name: spot.tm_ts_Name,
    detail: placeOf(spot.tm_ts_ProviceName, spot.tm_ts_CityName, spot.tm_ts_Address),
    distance: { metres: spot.distance, from: '我' },
    pinned: Boolean(spot.SortNo),
    // The missing id becomes an empty string here, while the row's own `id` stays undefined.
    open: () => push(ScenicDetailsPage, { id: spot.tm_ts_ID ?? '', keyword }),
  })),
  business('住宿', searchHotels, (hotel) => ({ id: hotel.ht_ht_hotelID, draw: () => h(HotelRow, { hotel }) })),
  business('餐饮', searchRestaurants, (shop) => ({
    id: shop.fd_sf_ID,
    draw: () => h(RestaurantRow, { shop, inSearch: true }),
  })),
  business('跟团游', getTravelProductList2, (tour) => ({ id: tour.ta_tg_ID, draw: () => h(FoundTourRow, { tour }) })),
  business('购物', searchProducts, (product) => ({ id: product.id, draw: () => h(ProductRow, { product }) })),
]
