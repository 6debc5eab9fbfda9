import { record, texts } from '@/common/model/record'

/** `short_des` is HTML. */
export const ShopInfo = record(texts('name', 'short_des', 'shop_icon', 'shopShowImg'))

/** A shop near the user; `distance` is metres. */
export const TheStoreInfo = record(texts('id', 'name', 'shop_icon', 'distance'))
