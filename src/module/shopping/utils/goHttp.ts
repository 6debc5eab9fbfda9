/*
 * Sends the shop's requests: searching products, reading a product with its specifications and
 * SKUs, finding shops and placing an order. Every body carries the token, and the replies are read
 * into the records of the model. A product page needs three of them together: the product, its
 * groups of specifications, and the SKUs that join one value of each group.
 */
import { getList, getObject } from '@/common/http/BaseHttpRep'
import { coordinates, operator, token } from '@/common/http/fields'
import { createOrder } from '@/common/http/GoHttpUtils'
import { request } from '@/common/http/request'
import { getInt } from '@/common/utils/numbers'
import { CommodityInfo } from '../model/CommodityInfo'
import type { Goods } from '../model/Goods'
import { SellStyle } from '../model/SellStyle'
import { ShopInfo, TheStoreInfo } from '../model/ShopInfo'
import { ShoppingListInfo } from '../model/ShoppingListInfo'
import { StyleCount } from '../model/StyleCount'

/**
 * Shared by the search, the shops nearby and the recommendations; `getShoppingList2` takes its own
 * `rows` instead.
 */
export const PAGE_SIZE = 10

export const searchProducts = (page: number, keyword: string) =>
  request({
    path: 'ProductInfo/UpdateContent',
    body: { token: token(), parentID: '', name: keyword, connectAgentId: '', rows: PAGE_SIZE, page },
    read: getList(ShoppingListInfo),
  })

/** A shop's products, or with an id one of them. */
export const getShoppingList2 = (page: number, rows: number, id: string, shop_id: string) =>
  request({
    path: 'ShopNoPowerApi/GetProductList',
    body: { token: token(), rows, page, id, shop_id, is_open: '1' },
    // `number` is the service's total, not the length of `list`, which holds one page at most.
    read: (reply) => ({ list: getList(CommodityInfo)(reply), number: getInt(reply.totalRows) }),
  })

/** The product's groups of specifications. A refusal is not told. */
export const selectSellStyle = (product_id: string, shop_id: string) =>
  request({
    path: 'ShopNoPowerApi/SelectSellStyle',
    body: { token: token(), is_sale: 1, product_id, shop_id, productku_id: '' },
    onRefused: () => true,
    read: (reply) => getObject(SellStyle)(reply).rtnDataList,
  })

/**
 * Gives the SKUs in the form that `stockNote` and `skuFinder` take. Both test `store_count`
 * themselves and do not rely on the service to leave out what is sold out.
 */
export const SelectOverZero = (product_id: string, shop_id: string) =>
  request({
    path: 'ShopNoPowerApi/SelectOverZero',
    body: { token: token(), product_id, shop_id },
    read: getList(StyleCount),
  })

/**
 * Asks for one row, yet still gives a list, so the caller has to take the first entry and allow
 * for none.
 */
export const getShopInfo = (agent_id: string) =>
  request({ path: 'ShopInfo/Select', body: { token: token(), agent_id, rows: 1, page: 1 }, read: getList(ShopInfo) })

export const getTheStore = (page: number, key_word: string) =>
  request({
    path: 'ShopInfo/ShopStoreIndexShow',
    body: { token: token(), key_word, rows: PAGE_SIZE, page, ...coordinates() },
    read: getList(TheStoreInfo),
  })

/** The recommended products. */
export const getShopIntroSelect = () =>
  request({
    path: 'ShopIntro/Select',
    body: { token: token(), ...operator(), id: '', shop_id: '', product_id: '', rows: PAGE_SIZE, page: 1 },
    read: getList(ShoppingListInfo),
  })

/**
 * Only SKU ids and counts are sent, no prices, so a total shown from `totalOf` is not part of the
 * order. A cart line with `Number` "2" goes out as `number: "2"`, a count that is a number stays
 * one.
 */
export const UnifiedShopOrder = (goods: Goods[], addressId: string | undefined, fromCart: boolean) =>
  createOrder(
    {
      token: token(),
      addressId,
      fromPlace: fromCart ? 1 : 0,
      productData: goods.map(({ skuId, count }) => ({ productSkuId: skuId, number: count })),
    },
    { path: 'UserOrder/UnifiedShopOrder', loading: '正在提交...' },
  )
