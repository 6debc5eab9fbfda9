import { toNumber } from '@/common/utils/numbers'
import type { CartInfo } from './CartInfo'

/** What is about to be ordered of one SKU. The count travels as it is: a number, or the cart's text. */
export interface Goods {
  skuId?: string
  name?: string
  style?: string
  pictures?: string
  fen?: string
  count?: number | string
}

export const goodsOf = ({ ProductKuId, SellPrice, Number: count, StyleName, shopData }: CartInfo): Goods => ({
  skuId: ProductKuId,
  name: shopData?.ProductName,
  style: StyleName,
  pictures: shopData?.ProductImage,
  fen: SellPrice,
  count,
})

/** In fen; none when a price or a count cannot be read, so that it never passes for free. */
export const totalOf = (goods: Goods[]) =>
  toNumber(goods.reduce((sum, { fen, count }) => sum + (toNumber(fen) ?? NaN) * (toNumber(count) ?? NaN), 0))
