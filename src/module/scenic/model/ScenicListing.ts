import { record, texts, type RecordOf } from '@/common/model/record'

/** What a row shows of a spot. The service sends all its descriptions along, which a long list must not hold. */
export const ScenicListing = record({
  ...texts('tm_ts_ID', 'tm_ts_Name', 'tm_ts_ShowImage', 'SortNo', 'distance'),
  ...texts('tm_ts_ProviceName', 'tm_ts_CityName', 'tm_ts_Address'),
})
export type ScenicListing = RecordOf<typeof ScenicListing>
