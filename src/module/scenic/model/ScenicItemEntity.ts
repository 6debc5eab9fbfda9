import { record, texts } from '@/common/model/record'

/** What every reply says about a spot. */
export const SPOT_KEYS = {
  ...texts('tm_ts_ID', 'tm_ts_Name', 'tm_ts_TradeInfoID', 'tm_ts_ThemeTypeID', 'tm_ts_GreatID', 'tm_ts_CountrieID'),
  ...texts('tm_ts_ProviceID', 'tm_ts_CityID', 'tm_ts_ContryID', 'tm_ts_ShowImage', 'tm_ts_Introduce'),
  ...texts('tm_ts_Detailedintroduction', 'tm_ts_Address', 'tm_ts_Opentime', 'tm_ts_Opentime2', 'tm_ts_HandImage'),
  ...texts('tm_ts_Time', 'tm_ts_Phone', 'tm_ts_Longitude', 'tm_ts_Latitude', 'tm_ts_IsHot', 'tm_ts_IsChoice'),
  ...texts('IsFalse', 'tm_ts_IsOversea', 'tm_ts_IsSeasonChoice', 'tm_ts_ShowTop', 'tm_ts_ShowTopIsAgree'),
  ...texts('tm_ts_IsPass', 'tm_ts_FailReason', 'tm_ts_SuggestPrice', 'tm_ts_IsDelete', 'tm_ts_CreateTime'),
  ...texts('tm_ts_Remark', 'tm_ts_Stars', 'scan_count', 'tm_ts_ProviceName', 'tm_ts_CityName', 'distance'),
  ...texts('Percentage', 'comment'),
}

/** A spot as a flat, numbered entry of a list. */
export const ScenicItemEntity = record({ ...texts('Row'), ...SPOT_KEYS })
