import { list, plainTexts, record, texts, type RecordOf } from '@/common/model/record'

const ImageList = record(texts('fd_pi_ImageUrl'))

/** What every reply says about a restaurant. */
export const RESTAURANT_KEYS = {
  ...texts('fd_sf_ID', 'fd_sf_TypeID', 'fd_sf_MansID', 'fd_sf_ProductName', 'fd_sf_Address', 'fd_sf_Lng', 'fd_sf_Lat'),
  ...texts('fd_sf_Provice', 'fd_sf_City', 'fd_sf_CountyId', 'fd_sf_AvgPrice', 'fd_sf_WorkDayFrom', 'fd_sf_WorkDayTo'),
  ...texts('fd_sf_OpenTime', 'fd_sf_CloseTime', 'fd_sf_Phone', 'fd_sf_HasWafi', 'fd_sf_TradeID', 'fd_sf_TransInfo'),
  ...texts('fd_sf_Minutes', 'fd_sf_WaitCarCount', 'scan_count', 'fd_sf_Introduce', 'fd_sf_ApplayState'),
  ...texts('fd_sf_PassStatus', 'fd_sf_OperateID', 'fd_sf_FailedReason', 'IsFalse'),
  imageList: list(ImageList),
}

/** A restaurant in a list; `sdistance` is in metres. */
export const ShopList = record({
  ...RESTAURANT_KEYS,
  ...texts('Row', 'fd_sf_CountyName', 'people', 'type', 'ClickCount', 'foodTypeList', 'SortNo'),
  ...texts('fd_sf_ProviceName', 'fd_sf_CityName', 'fd_sf_CountyIdName'),
  ...plainTexts('sdistance', 'monthPersons'),
})
export type ShopList = RecordOf<typeof ShopList>

const TopTurnLlist = record(texts('fd_st_ProductID', 'fd_st_ImageURL'))

export const MerchantListInfo = record({ shopList: list(ShopList), topTurnLlist: list(TopTurnLlist) })
