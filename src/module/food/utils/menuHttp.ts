/*
 * Builds a restaurant's menu from two requests that run at once, one for the dishes and one for
 * the category names, and then sorts the dishes under the names.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { token } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { listOrEmpty, plainText } from '@/common/model/record'
import { present } from '@/common/utils/text'
import { categorise } from '@/common/widget/menu/categories'
import { FoodInfo } from '../model/FoodInfo'

const StoreSellFood = (frontID: string) =>
  request({
    path: 'StoreFront/StoreSellFood',
    body: { foodTypeName: '', rows: 10000, page: 1, frontID, token: token() },
    toast: 'never',
    read: getList(FoodInfo),
  })

const StoreSellFoodFilter = (frontID: string) =>
  request({
    path: 'StoreFront/StoreSellFoodFilter',
    body: { frontID, token: token() },
    read: ({ data }) => listOrEmpty(plainText).read(data),
  })

/**
 * Used for the listed names and for the dishes' own, so that both sides fall back to the same key
 * and still match.
 */
const nameOf = (category?: string) => present(category) ?? '其他'

/** A restaurant's dishes by category; none when either request is refused. */
export async function getMenu(storeId: string) {
  const [dishes, names] = await Promise.all([StoreSellFood(storeId), StoreSellFoodFilter(storeId)])
  const listed = names?.map(nameOf).map((name) => ({ key: name, name }))
  // An empty list is truthy and still reaches categorise; only a missing reply ends here.
  return dishes && listed && categorise(listed, dishes, (dish) => nameOf(dish.FoodTypeName))
}
