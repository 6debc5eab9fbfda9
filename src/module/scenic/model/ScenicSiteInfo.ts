/*
 * Describes one stop of the audio guide as a record of texts; its coordinates and distance are
 * texts too, so they need converting before any arithmetic.
 */
import { record, texts, type RecordOf } from '@/common/model/record'

/** A stop of the audio guide. */
export const ScenicSiteInfo = record({
  ...texts('Row', 'tm_se_ID', 'tm_se_TourID', 'tm_se_Name', 'tm_se_HandX', 'tm_se_HandY', 'tm_se_Vedio', 'tm_se_Sound'),
  ...texts('tm_se_Intro', 'tm_se_Image', 'tm_se_CreateTime', 'tm_se_Remark', 'longitude', 'latitude', 'SortNo'),
  ...texts('distance'),
})
export type ScenicSiteInfo = RecordOf<typeof ScenicSiteInfo>
