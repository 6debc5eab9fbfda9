import { record, texts, type RecordOf } from '@/common/model/record'

/** A product in short. The search names the product in `id`, a recommendation in `product_id`. */
export const ShoppingListInfo = record(texts('id', 'shop_id', 'product_id', 'name', 'title', 'product_image', 'price'))
export type ShoppingListInfo = RecordOf<typeof ShoppingListInfo>
