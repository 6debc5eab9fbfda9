import { record, texts } from '@/common/model/record'

// Of each business's record, the keys that the search reads.

export const Product = record(texts('id', 'shop_id', 'name', 'title', 'product_image', 'price'))
