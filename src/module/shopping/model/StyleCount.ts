import { record, texts, type RecordOf } from '@/common/model/record'

/** A SKU: one value of each group, whose ids stand in `properties`. */
export const StyleCount = record(texts('id', 'sell_price', 'properties', 'store_count'))
export type StyleCount = RecordOf<typeof StyleCount>
