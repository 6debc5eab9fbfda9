import { keyed, record, texts, type RecordOf } from '@/common/model/record'

const ShopData = record(texts('ShopName', 'ProductName', 'ProductImage'))

/** A line of the cart: `Number` pieces of the SKU `ProductKuId`, whose values `StyleName` names. */
export const CartInfo = record({
  ...texts('Id', 'ProductKuId', 'Number', 'SellPrice', 'StyleName'),
  shopData: keyed('ShopData', ShopData),
})
export type CartInfo = RecordOf<typeof CartInfo> & { isSelect?: boolean }
