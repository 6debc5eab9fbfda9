import { record, texts, type RecordOf } from '@/common/model/record'

/** `short_des` is HTML. */
export const ShopInfo = record(texts('name', 'short_des', 'shop_icon', 'shopShowImg'))
export type ShopInfo = RecordOf<typeof ShopInfo>

/** A shop near the user; `distance` is metres. */
export const TheStoreInfo = record(texts('id', 'name', 'shop_icon', 'distance'))
