import { list, plainTexts, record, texts, type RecordOf } from '@/common/model/record'

const ImageList = record(texts('fd_pi_ImageUrl'))

/** What every reply says about a restaurant. */
export const RESTAURANT_KEYS = {
  ...texts('fd_sf_ID', 'fd_sf_ProductName', 'fd_sf_Address'),
  imageList: list(ImageList),
}

/** A restaurant in a list; `sdistance` is in metres. */
export const ShopList = record({
  ...RESTAURANT_KEYS,
  ...texts('fd_sf_ProviceName', 'fd_sf_CityName', 'fd_sf_AvgPrice', 'SortNo'),
  ...plainTexts('sdistance'),
})
export type ShopList = RecordOf<typeof ShopList>

export const MerchantListInfo = record({ shopList: list(ShopList) })
