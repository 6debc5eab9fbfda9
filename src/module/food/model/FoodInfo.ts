import { lazyRecord } from '@/common/model/lazyRecord'
import { texts, type Field, type RecordOf } from '@/common/model/record'
import { toNumber } from '@/common/utils/numbers'

const count: Field<number> = { read: (json) => (Number.isInteger(json) ? (json as number) : 0) }

/** A dish. Its specifications and a running table know it by `Id`, a new order by `fd_sfp_ID`. */
export const FoodInfo = lazyRecord({
  ...texts('Id', 'Name', 'fd_sfp_ID', 'FoodTypeName', 'fd_sfp_Name', 'fd_sfp_Price', 'ProductImage'),
  ...texts('UnitName', 'IsProductSku'),
  number: count,
})
export type FoodInfo = RecordOf<typeof FoodInfo>

export const menuPriceOf = (dish: FoodInfo) => toNumber(dish.fd_sfp_Price)

export const hasSpecifications = (dish: FoodInfo) => dish.IsProductSku === '1'
