import { listOrEmpty, record, text, texts, type Field, type RecordOf } from '@/common/model/record'
import { toNumber } from '@/common/utils/numbers'

const count: Field<number> = { read: (json) => (Number.isInteger(json) ? (json as number) : 0) }

/** A dish. Its specifications and a running table know it by `Id`, a new order by `fd_sfp_ID`. */
export const FoodInfo = record({
  ...texts('Row', 'Id', 'Name', 'Price', 'TypeId', 'TypeName', 'fd_sfp_ID', 'fd_sfp_StoreFrontID', 'PlatformType'),
  ...texts('OutlineId', 'FoodTypeName', 'fd_sfp_Name', 'fd_sfp_Price', 'ProductImage', 'fd_sfp_MeatVeg'),
  ...texts('fd_sfp_IsCanRetn', 'fd_sfp_Remark', 'CreateTime', 'Unit', 'UnitName', 'StockCount', 'IsProductSku'),
  images: listOrEmpty(text),
  videos: listOrEmpty(text),
  number: count,
})
export type FoodInfo = RecordOf<typeof FoodInfo>

export const menuPriceOf = (dish: FoodInfo) => toNumber(dish.fd_sfp_Price)

export const hasSpecifications = (dish: FoodInfo) => dish.IsProductSku === '1'
