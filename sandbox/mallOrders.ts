/*
 * Keeps the carts and turns chosen goods into shop orders. Requests name a variant and a count;
 * wanted checks both and yields the sku object itself, and checkStock then compares the count with
 * what leftOf gives for that user. The cart lines of all users share a single list, so its readers
 * filter by user. Ordering runs the checks first, then places the order, and only then clears
 * bought lines from the cart.
 */
import { addresses } from './addresses'
import { aLine, madeOf, soldBy } from './kit/orderParts'
import { placeOrder } from './kit/orders'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { userOf } from './kit/users'
import { shopOf, skus, type Sku } from './mall/catalogue'
import { leftOf } from './stock'

type Wanted = { sku: Sku; count: number }
type CartLine = Wanted & { id: string; userId: string }

/** The lines of all users' carts, the newest first. */
export const cartLines = state((): CartLine[] => [])

function dropLines(userId: string, goes: (line: CartLine) => boolean) {
  const kept = cartLines.filter((line) => line.userId !== userId || !goes(line))
  // Refills the same array, since cartLines is an exported constant; the lines that stay keep
  // their order.
  cartLines.splice(0, cartLines.length, ...kept)
}

/**
 * Counts are whole numbers from 1 without a leading zero: '3' or 3 passes, while 0, '1.5', '03'
 * and a missing count are refused.
 */
const wanted = (skuId: unknown, count: unknown): Wanted => ({
  sku: skus.find(({ id }) => String(id) === skuId) ?? refuse('商品规格不存在'),
  count: /^[1-9]\d*$/.test(String(count)) ? Number(count) : refuse('购买数量不正确'),
})

function checkStock({ sku, count }: Wanted, userId: string) {
  const left = leftOf(sku.id, userId)
  if (count > left) refuse(`${sku.product.name}库存不足，仅剩${left}件`)
}

route('main/ShopCar/Select', ({ body }) => {
  const rows = cartLines
    .filter(({ userId }) => userId === body.UserId)
    .map(({ id, count, sku: { id: ProductKuId, price, product, style } }) => ({
      Id: id,
      ProductKuId,
      Number: count,
      SellPrice: price,
      StyleName: style,
      ShopData: { ShopName: shopOf(product).name, ProductName: product.name, ProductImage: product.pictures.join(',') },
    }))
  return paged(rows, body)
})

route('main/ShopCar/Insert', ({ body }) => {
  const userId = userOf(body).profile.sm_ui_ID
  const { sku, count } = wanted(body.data?.ProductKuId, body.data?.Number)
  const line = cartLines.find((it) => it.userId === userId && it.sku === sku)
  // Tests the sum that the line will hold: 2 in the cart and 3 more need 5 in stock.
  checkStock({ sku, count: count + (line?.count ?? 0) }, userId)
  if (line) line.count += count
  else cartLines.unshift({ id: newId(), userId, sku, count })
  return ok(null, '已加入购物车')
})

route('main/ShopCar/Delete', ({ body }) => {
  dropLines(userOf(body).profile.sm_ui_ID, ({ id }) => body.data.map(String).includes(id))
  return ok(null, '删除成功')
})

route('main/UserOrder/UnifiedShopOrder', ({ body }) => {
  const user = userOf(body)
  const userId = user.profile.sm_ui_ID
  const to =
    addresses.find(({ id, user_id }) => id === body.addressId && user_id === userId) ?? refuse('收货地址不存在')
  const goods: Wanted[] = (body.productData ?? []).map((item: Body) => wanted(item.productSkuId, item.number))
  if (!goods.length) refuse('请选择商品')
  // All goods are checked before placeOrder, so a shortage in the last one still leaves no order
  // behind.
  for (const item of goods) checkStock(item, userId)

  const lines = goods.map(({ sku, count }) =>
    aLine(`${sku.product.name} ${sku.style}`, sku.price, { TypeId: String(sku.id), TypeCount: String(count) }),
  )
  const shops = [...new Set(goods.map(({ sku }) => shopOf(sku.product)))]
  const order = placeOrder(user, {
    oi_OrderTypeID: '8',
    oi_OrderName: shops.map(({ name }) => name).join('、'),
    ...soldBy(shops[0]!),
    ...madeOf(lines),
    oi_GetGoodType: '0',
    name: to.name,
    telephone: to.mobilephone,
    AddressId: to.id,
    RecieveAddress: to.address,
  })
  // Lines go by sku, whatever their count: buying 1 clears a line of 5.
  if (body.fromPlace === 1) dropLines(userId, (line) => goods.some(({ sku }) => sku === line.sku))
  return ok(order)
})
