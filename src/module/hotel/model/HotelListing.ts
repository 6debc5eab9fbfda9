import { list, plainTexts, record, texts, type RecordOf } from '@/common/model/record'
import { HotelIco, HotelImage } from './pictures'

/** A hotel as a search finds it. `distance` is metres, the price fen; any `SortNo` pins it. */
export const HotelListing = record({
  ...texts('ht_ht_ProviceId', 'ht_ht_CityId', 'ht_ht_ContryId', 'ht_ht_Minimum', 'scan_count', 'ht_ht_hotelID'),
  ...texts('ht_ht_HotelName', 'ht_ht_HotelAddress', 'ht_ht_Longitude', 'ht_ht_Latitude'),
  ...plainTexts('ht_ht_RecommendPrice', 'distance'),
  ...texts('ClickCount', 'comment', 'Percentage', 'SortNo', 'ht_ht_ProviceName', 'ht_ht_CityName', 'ht_ht_ContryName'),
  ht_ht_ImageUrl: list(HotelImage),
  ht_ht_IcoArry: list(HotelIco),
})
export type HotelListing = RecordOf<typeof HotelListing>
