/*
 * Turns what the order form holds into the body of a restaurant order and hands it to createOrder.
 * Orders on site and bookings share that body, but only a booking adds the meal time and the
 * number of diners.
 */
import { token } from '@/common/http/fields'
import { createOrder } from '@/common/http/GoHttpUtils'
import type { OrderedDish } from '../model/OrderedDish'
import type { Seating } from './useSeating'

interface Entries {
  storeId?: string
  isOnSite: boolean
  seating: Seating
  booker: { name: string; phone: string }
  dishes: OrderedDish[]
  couponId: string
}

/**
 * A specification is ordered by its own id as Type 1, a plain dish by `fd_sfp_ID` as Type 0.
 */
const lineOf = ({ dish, specification, count }: OrderedDish) => ({
  Type: specification ? 1 : 0,
  Id: specification ? specification.Id : dish.fd_sfp_ID,
  Number: count,
  Name: dish.fd_sfp_Name,
})

export function UnifiedOrder2({ storeId, isOnSite, seating, booker, dishes, couponId }: Entries) {
  // One table at most; without one, both table arrays below are empty.
  const tables = seating.table ? [seating.table] : []
  const body = {
    bookType: isOnSite ? 0 : 1,
    token: token(),
    user_discount_id: couponId,
    SysType: '1',
    storeId,
    connectName: booker.name,
    connectTelephone: booker.phone,
    use_date: seating.date?.u,
    ...(!isOnSite && { useTimeLevel: seating.level?.Id, usePersonCount: seating.diners }),
    productInfoList: dishes.map(lineOf),
    tableArray: tables.map(({ Id }) => Id),
    tableInfoArray: tables.map(({ name }) => name),
  }
  return createOrder(body, { loading: '正在提交...' })
}
