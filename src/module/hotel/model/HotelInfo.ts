/*
 * Describes the full record of one hotel: its own data, policies, facilities, introduction and
 * pictures. The parts are small schemas that `HotelInfo` puts together at the end, and the types
 * are derived from the schemas, so a field is added in one place. The pictures use the same
 * schemas as `HotelListing`.
 */
import { keyed, list, plainText, plainTexts, record, texts, type RecordOf } from '@/common/model/record'
import { HotelIco, HotelImage } from './pictures'

/**
 * Field names are the service's own keys, so renaming one here would stop it from being read. The
 * coordinates go through `plainTexts`, whereas `HotelListing` reads them with `texts`.
 */
const HotelModel = record({
  ...texts('ht_ht_BalanceTime', 'ht_ht_CarSeat', 'ht_ht_CityId', 'ht_ht_ContryId', 'ht_ht_CreateTime', 'ht_ht_Details'),
  ...texts('ht_ht_HappyNotice', 'ht_ht_HotelAddress', 'IsFalse', 'ht_ht_hotelID', 'ht_ht_HotelName', 'ht_ht_IsDelete'),
  ...texts('ht_ht_IsHot'),
  ...plainTexts('ht_ht_Latitude', 'ht_ht_Longitude'),
  ...texts('ht_ht_Minimum', 'ht_ht_Phone', 'ht_ht_ProviceId', 'ht_ht_Remark', 'ht_ht_Stars', 'ht_ht_TelePhone'),
  ...texts('ht_ht_ProviceName', 'ht_ht_CityName', 'ht_ht_ContryName', 'IsRenling'),
})
export type HotelModel = RecordOf<typeof HotelModel>

const HotelPolicy = record(
  texts('ht_hp_ID', 'ht_hp_HotelID', 'ht_hp_InOut', 'ht_hp_CancelRule', 'ht_hp_BookRule', 'ht_hp_TakePeg'),
)

const HardService = record(
  texts('ht_hs_ID', 'ht_hs_HotelID', 'ht_hs_BasicInfo', 'ht_hs_HotelSpecial', 'ht_hs_StopService'),
)

/** One group of facilities. */
const HardServiceHard = record({
  ...texts('ht_ht_HardTypeId', 'ht_ht_HardTypeName'),
  subArray: keyed('SubArray', list(record(texts('ht_hd_HardId', 'ht_hd_HardName')))),
})

/**
 * The same two keys describe an introduction group and the entries within it.
 */
const INTRODUCTION = texts('ht_hi_IntroduceType', 'ht_hi_IntroduceTypeName')
/**
 * One level deep: an entry in `subArray` has no `subArray` of its own.
 */
const HotelIntroduce = record({ ...INTRODUCTION, subArray: keyed('SubArray', list(record(INTRODUCTION))) })

/**
 * `keyed` names the service's key where the field here is spelled differently, as `hotelModel` for
 * `HotelModel`.
 */
export const HotelInfo = record({
  hotelModel: keyed('HotelModel', HotelModel),
  hotelMinPrice: keyed('HotelMinPrice', plainText),
  hotelPolicy: keyed('HotelPolicy', HotelPolicy),
  hardService: keyed('HardService', HardService),
  hotelTheme: keyed('HotelTheme', list(record(texts('ht_tt_ThemeID', 'ht_tt_Name', 'ht_tt_IsHot')))),
  hotelIntroduce: keyed('HotelIntroduce', list(HotelIntroduce)),
  hardServiceHard: keyed('HardServiceHard', list(HardServiceHard)),
  hotelImage: keyed('HotelImage', list(HotelImage)),
  hotelIco: keyed('HotelIco', list(HotelIco)),
})
export type HotelInfo = RecordOf<typeof HotelInfo>
