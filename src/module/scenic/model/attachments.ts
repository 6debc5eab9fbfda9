import { plainTexts, record, texts } from '@/common/model/record'

/** A sight inside the area. */
export const InnerSite = record({
  ...plainTexts('tm_se_ID', 'tm_se_TourID', 'longitude', 'latitude', 'distance'),
  ...texts('tm_se_Name', 'tm_se_HandX', 'tm_se_HandY', 'tm_se_Vedio', 'tm_se_Sound', 'tm_se_Intro', 'tm_se_Image'),
  ...texts('tm_se_CreateTime', 'tm_se_Remark'),
})

/** A tour that leads to the spot. */
export const TravelGoodList = record({
  ...plainTexts('ta_tg_ID', 'ta_tg_TradeID', 'ts_tg_ProviceID', 'ts_tg_CityID', 'CountyId', 'ts_tg_TourDays'),
  ...plainTexts('ts_tg_ShowTop', 'ts_tg_LongOut', 'ts_tg_Type', 'ts_tg_Property', 'ts_tg_lowestPrice'),
  ...plainTexts('ts_tg_IsPass', 'ta_tg_IsDelete', 'scan_count', 'ta_tg_BanKai'),
  ...texts('ta_tg_Title', 'ts_tg_Country', 'ts_tg_Provice', 'ts_tg_City', 'ts_tg_GroupSite', 'ta_tg_ShowImage'),
  ...texts('ts_tg_RecomSite', 'ts_tg_FromCity', 'ts_tg_DepartDate', 'ta_tg_CreateDateTime', 'ts_tg_ManagerID'),
  ...texts('ts_tg_FaildReason', 'ta_tg_Describe', 'ts_tg_IntroduceReason', 'ts_tg_SuggestHotel', 'ta_tg_Remark'),
})
