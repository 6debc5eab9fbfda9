import { record, texts } from '@/common/model/record'

// Of each business's record, the keys that the search reads.

export const Tour = record(texts('ta_tg_ID', 'ta_tg_TradeID', 'ta_tg_Title', 'ta_tg_ShowImage', 'ta_tg_TradeName'))

export const Product = record(texts('id', 'shop_id', 'name', 'title', 'product_image', 'price'))
