import { record, texts, type RecordOf } from '@/common/model/record'

/** One thing that a review scores. The service may suggest a score; the user's stars overwrite it. */
export const CommentTypeInfo = record(texts('ts_ct_ID', 'ts_ct_System', 'ts_ct_Name', 'ts_cs_Score'))
export type CommentTypeInfo = RecordOf<typeof CommentTypeInfo>
