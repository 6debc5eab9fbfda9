/*
 * Declares a pair whose id becomes text even when served as a number.
 */
import { record, texts, type RecordOf } from './record'

export const IdName = record(texts('Id', 'Name'))
export type IdName = RecordOf<typeof IdName>
