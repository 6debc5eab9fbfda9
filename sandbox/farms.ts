/*
 * Serves the farm shops: the search by keyword and distance, a shop's categories, its products and
 * the orders for them. The product routes and the order builder go through one shop lookup, which
 * refuses an unknown id. The listing and the order ask the same stock count, `leftOf`, for the
 * buyer, so what is shown and what can be ordered agree.
 */
import { CATEGORIES, products } from './farm/products'
import type { Draft } from './kit/Order'
import { aLine, madeOf, soldBy } from './kit/orderParts'
import { takeOrders } from './kit/orders'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { userIdOf, type User } from './kit/users'
import { findPlaces } from './region/findPlaces'
import { farmShops } from './region/places'
import { leftOf } from './stock'

/**
 * The id must arrive as a string: '7' can match shop 7, the number 7 cannot.
 */
const shopOf = (id: unknown) => farmShops.find((shop) => String(shop.id) === id) ?? refuse('店铺不存在')

function productsOf(shopId: unknown) {
  const { id } = shopOf(shopId)
  return products.filter(({ OrganId }) => OrganId === id)
}

route('shop/NoPowerApi/ShopSortList', ({ body }) => {
  const found = findPlaces(farmShops, body.KeyWord, { latitude: body.Lat, longitude: body.Lng }).map((shop) => ({
    Id: shop.id,
    Name: shop.name,
    CityName: shop.city,
    CountyName: shop.county,
    Address: shop.address.replace(shop.county, ''),
    Distance: shop.distance,
    PicArray: shop.pictures,
  }))
  return paged(found, body)
})

route('shop/NoPowerApi/ShopCataList', ({ body }) => {
  // A set keeps the order of first appearance, so the category of the shop's speciality leads.
  const ids = new Set(productsOf(body.ShopId).map(({ CataId }) => CataId))
  return ok([...ids].map((Id) => ({ Id, Name: CATEGORIES[Id - 1] })))
})

route('shop/NoPowerApi/GetProductList', ({ body }) => {
  const buyer = userIdOf(body)
  // Rows with managed stock are copied with the buyer's remaining count, leaving the shared
  // product records unchanged.
  const rows = productsOf(body.ShopId).map((it) =>
    it.IsManageStoke ? { ...it, StokeCount: leftOf(it.Id, buyer) } : it,
  )
  return paged(rows, body)
})

function farmOrder({ storeId, productInfoList, expressData: to }: Body, { profile }: User): Draft {
  const shop = shopOf(storeId)
  if (!productInfoList?.length) refuse('请选择商品')
  if (!to.Name || !to.Telephone || !to.Address) refuse('收货信息不完整')
  const lines = productInfoList.map(({ Id, Number: count, Name }: Body) => {
    // Searching within this shop's products keeps another shop's goods out of the order. The price
    // is taken from the product found here, not from the request.
    const product = productsOf(storeId).find((product) => String(product.Id) === Id) ?? refuse(`${Name}已下架`)
    if (count > leftOf(product.Id, profile.sm_ui_ID)) refuse(`${Name}库存不足`)
    return aLine(`${product.ProductName}-${product.Name}`, product.Price, { TypeId: Id, TypeCount: String(count) })
  })
  return {
    ...soldBy(shop),
    ...madeOf(lines),
    oi_OrderTypeID: '8',
    oi_OrderName: shop.name,
    oi_GetGoodType: '0',
    name: to.Name,
    telephone: to.Telephone,
    RecieveAddress: to.Address,
    PostCode: to.PostCode ?? '',
  }
}

// Pairs the builder with forms that carry `expressData`, the delivery details it reads.
takeOrders((form) => form.expressData, farmOrder)
