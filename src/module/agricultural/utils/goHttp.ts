/*
 * Asks the shop service for farm shops and for one shop's products, and orders what is in a
 * basket. Both kinds of list go through `askShops`, which adds the shared path and the tokens and
 * reads the reply as a list of the given model. Orders take another way, through `createOrder`.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { lngLat, tokens } from '@/common/http/fields'
import { createOrder } from '@/common/http/GoHttpUtils'
import { request } from '@/common/http/request'
import type { DeliveryAddressInfo } from '@/common/model/DeliveryAddressInfo'
import { IdName } from '@/common/model/IdName'
import type { Model } from '@/common/model/record'
import type { Json } from '@/common/utils/json'
import { categorise } from '@/common/widget/menu/categories'
import type { Line } from '@/common/widget/menu/useBasket'
import { fullAddress } from '@/module/address'
import { AgriculturalInfo } from '../model/AgriculturalInfo'
import { ProductInfo } from '../model/ProductInfo'

export const PAGE_SIZE = 10

const askShops = <T>(action: string, body: Json, model: Model<T>) =>
  request({ service: 'shop', path: `NoPowerApi/${action}`, body: { ...body, ...tokens() }, read: getList(model) })

export function getShopSortList(PageIndex: number, KeyWord: string) {
  const body = { ...lngLat(), KeyWord, PageIndex, PageSize: PAGE_SIZE }
  return askShops('ShopSortList', body, AgriculturalInfo)
}

/** A shop's products by category; none when either request is refused. */
export async function getShelves(ShopId: string) {
  // Neither request needs the other's reply, so they run side by side. The products are asked for
  // as one huge page, because they are sorted into categories here and a partial list would leave
  // shelves short.
  const [types, products] = await Promise.all([
    askShops('ShopCataList', { ShopId }, IdName),
    askShops('GetProductList', { ShopId, CataId: '', PageIndex: 1, PageSize: 99999 }, ProductInfo),
  ])
  // A category's `Id` becomes the key that a product's `CataId` refers to.
  const listed = types?.map(({ Id, Name }) => ({ key: Id, name: Name }))
  // An empty list is truthy, so a shop without products still gets its shelves; only a missing
  // list gives undefined.
  return listed && products && categorise(listed, products, (product) => product.CataId)
}

/**
 * The address is sent written out, region included, and not as a reference to the saved one. Each
 * line is named by `ProductName`, not by the product's `Name`.
 */
export const UnifiedOrder = (storeId: string, lines: Line<ProductInfo>[], to: DeliveryAddressInfo) =>
  createOrder({
    storeId,
    user_discount_id: 0,
    use_date: '',
    connectName: '',
    connectTelephone: '',
    card_type: 0,
    card_no: '',
    expressData: { Name: to.name, Telephone: to.mobilephone, Address: fullAddress(to), PostCode: to.postalcode },
    productInfoList: lines.map(({ item, count }) => ({ Id: item.Id, Number: count, Name: item.ProductName })),
    ...tokens(),
  })
