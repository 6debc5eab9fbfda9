import { getList } from '@/common/http/BaseHttpRep'
import { token } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { listOrEmpty, text } from '@/common/model/record'
import { ignore } from '@/common/utils/async'
import { categorise, type Category } from '@/common/widget/menu/categories'
import { FoodInfo } from '../model/FoodInfo'

const StoreSellFood = (frontID: string, onFirst: (dishes: FoodInfo[]) => void) =>
  request({
    path: 'StoreFront/StoreSellFood',
    body: { foodTypeName: '', rows: 10000, page: 1, frontID, token: token() },
    toast: 'never',
    onFirstRows: (rows) => onFirst(FoodInfo.fromJsonList(rows)),
    read: getList(FoodInfo),
  })

const StoreSellFoodFilter = (frontID: string) =>
  request({
    path: 'StoreFront/StoreSellFoodFilter',
    body: { frontID, token: token() },
    read: ({ data }) => listOrEmpty(text).read(data),
  })

function sortInto(names: string[], dishes: FoodInfo[]) {
  const listed = names.map((name) => ({ key: name, name }))
  return categorise(listed, dishes, (dish) => dish.FoodTypeName)
}

/** A restaurant's dishes by category; none when either request is refused. The start of a long menu comes ahead. */
export async function getMenu(storeId: string, onStart?: (start: Category<FoodInfo>[]) => void) {
  const asked = StoreSellFoodFilter(storeId)
  const showStart = (dishes: FoodInfo[]) =>
    void asked.then((names) => names && onStart?.(sortInto(names, dishes)), ignore)
  const [dishes, names] = await Promise.all([StoreSellFood(storeId, showStart), asked])
  return dishes && names && sortInto(names, dishes)
}
