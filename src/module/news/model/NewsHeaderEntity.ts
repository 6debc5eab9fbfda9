/*
 * Reads a news category as three texts and derives its type from them.
 */
import { record, texts, type RecordOf } from '@/common/model/record'

/** A category of articles. */
export const NewsHeaderEntity = record(texts('Row', 'ps_pt_Id', 'ps_pt_Name'))
export type NewsHeaderEntity = RecordOf<typeof NewsHeaderEntity>
