import { listOrEmpty, record, text, texts, type RecordOf } from '@/common/model/record'

/** A tour as the travel service has it. `TradeId` is its agency. */
export const TravelProductInfo2 = record({
  ...texts('Id', 'TradeId', 'ta_tg_Title', 'ts_tg_Provice', 'ts_tg_City', 'CountyName', 'ts_tg_lowestPrice'),
  PicArray: listOrEmpty(text),
})
export type TravelProductInfo2 = RecordOf<typeof TravelProductInfo2>

/** A tour as the search of the main API finds it. */
export const TravelProductListInfo = record(
  texts('ta_tg_ID', 'ta_tg_TradeID', 'ta_tg_Title', 'ta_tg_ShowImage', 'ta_tg_TradeName'),
)
export type TravelProductListInfo = RecordOf<typeof TravelProductListInfo>
