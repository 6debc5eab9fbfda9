import { lazyRecord } from '@/common/model/lazyRecord'
import { listOrEmpty, text, texts, type RecordOf } from '@/common/model/record'
import { getInt, toNumber } from '@/common/utils/numbers'

export const ProductInfo = lazyRecord({
  ...texts('Id', 'CataId', 'Name', 'ProductName', 'Price', 'UnitName', 'DataName', 'IsManageStoke', 'StokeCount'),
  ShowImageList: listOrEmpty(text),
})
export type ProductInfo = RecordOf<typeof ProductInfo>

export const priceOf = (product: ProductInfo) => toNumber(product.Price)

export const hasManagedStock = (product: ProductInfo) => product.IsManageStoke === '1'

/** How many can be put into the basket: none without a price, and of a stock of 3.7, three. */
export function mostOf(product: ProductInfo) {
  if (priceOf(product) === undefined) return 0
  return hasManagedStock(product) ? getInt(product.StokeCount) : Infinity
}
