import { record, texts, type RecordOf } from '@/common/model/record'

/** `price` is the base price in fen; what is paid, and the stock, are the SKU's. `des` is HTML. */
export const CommodityInfo = record(texts('Id', 'shop_id', 'name', 'title', 'product_image', 'price', 'des'))
export type CommodityInfo = RecordOf<typeof CommodityInfo>
