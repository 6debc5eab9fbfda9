/*
 * Keeps mall orders within stock. What is left is a ware's listed stock less the amounts on sold
 * order lines, and the predicate handed to `sellOnce` is true when both orders are of type '8' and
 * a line wants more than that.
 */
import { products } from './farm/products'
import { sellOnce } from './kit/merchant'
import { soldLines } from './kit/orders'
import { skus } from './mall/catalogue'

const GOODS = '8'

const stockOf = (id: number) =>
  skus.find((sku) => sku.id === id)?.stock ??
  products.find(({ Id, IsManageStoke }) => IsManageStoke && Id === id)?.StokeCount ??
  Infinity

/** What a buyer may still order of a ware. An order's line names it as its `TypeId`. */
export function leftOf(id: number, buyer?: string) {
  const sold = soldLines(GOODS, buyer).filter(({ TypeId }) => TypeId === String(id))
  // `toFixed` removes floating-point residue, so 1 - 0.9 gives 0.1; an unlimited `Infinity` passes
  // through unchanged.
  return Number(sold.reduce((left, { TypeCount }) => left - Number(TypeCount), stockOf(id)).toFixed(2))
}

sellOnce(
  (paid, { oi_OrderTypeID, oi_UserInfoID, OrderDetailList }) =>
    paid.oi_OrderTypeID === GOODS &&
    oi_OrderTypeID === GOODS &&
    OrderDetailList.some(({ TypeId, TypeCount }) => Number(TypeCount) > leftOf(Number(TypeId), oi_UserInfoID)),
)
