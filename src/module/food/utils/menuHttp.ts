import { getList } from '@/common/http/BaseHttpRep'
import { token } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { listOrEmpty, text } from '@/common/model/record'
import { categorise } from '@/common/widget/menu/categories'
import { FoodInfo } from '../model/FoodInfo'

/** The first dishes of a restaurant; all of them unless told how many. */
export const StoreSellFood = (frontID: string, rows = 10000) =>
  request({
    path: 'StoreFront/StoreSellFood',
    body: { foodTypeName: '', rows, page: 1, frontID, token: token() },
    toast: 'never',
    read: getList(FoodInfo),
  })

export const StoreSellFoodFilter = (frontID: string) =>
  request({
    path: 'StoreFront/StoreSellFoodFilter',
    body: { frontID, token: token() },
    read: ({ data }) => listOrEmpty(text).read(data),
  })

export function sortInto(names: string[], dishes: FoodInfo[]) {
  const listed = names.map((name) => ({ key: name, name }))
  return categorise(listed, dishes, (dish) => dish.FoodTypeName)
}

/** A restaurant's dishes by category; none when either request is refused. */
export async function getMenu(storeId: string) {
  const [dishes, names] = await Promise.all([StoreSellFood(storeId), StoreSellFoodFilter(storeId)])
  return dishes && names && sortInto(names, dishes)
}
