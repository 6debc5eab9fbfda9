/*
 * Turns a restaurant form into an order draft, for a meal now or a booking. The form says what is
 * wanted, while prices, dates and free tables are looked up again here, and whatever does not
 * match is refused. The checks run before the table is held, and the draft is put together last.
 */
import { applyCoupon } from './coupons'
import { menuOf, specificationsOf } from './food/menus'
import { bookableDates, heldTables, keyOf } from './food/tables'
import type { Draft } from './kit/Order'
import { aLine, madeOf, soldBy } from './kit/orderParts'
import { takeOrders } from './kit/orders'
import { refuse, type Body } from './kit/route'
import { newId } from './kit/state'
import { slashedDay } from './kit/time'
import type { User } from './kit/users'
import { restaurantOf, takesBookings } from './restaurants'

/** A form names a plain dish by `fd_sfp_ID`, and one in specifications by the row's id. */
function lineOf(storeId: number, { Type, Id, Number: count, Name }: Body) {
  if (!Number.isInteger(count) || count < 1) refuse('菜品数量不正确')
  for (const dish of menuOf(storeId).dishes) {
    const counted = { TypeId: String(dish.Id), TypeCount: String(count) }
    // The ids in the form are strings, hence the conversion. Name and price come from the menu,
    // not from the form.
    const row = Type === 1 && specificationsOf(dish).rows.find((row) => String(row.Id) === Id)
    if (row) return aLine(`${dish.Name}（${row.PropertiesName}）`, row.Price, counted)
    // A dish that comes in specifications is passed over here, so it cannot be ordered without
    // choosing one.
    if (Type === 0 && !dish.IsProductSku && String(dish.fd_sfp_ID) === Id)
      return aLine(dish.Name, dish.fd_sfp_Price ?? refuse(`${Name}暂未定价`), counted)
  }
  return refuse(`${Name}已下架`)
}

function mealOrder(form: Body, user: User): Draft {
  const place = restaurantOf(form.storeId)
  const isBooking = form.bookType === 1
  if (isBooking && !takesBookings(place.id)) refuse('该商家暂不接受预约')
  if (!form.connectName || !/^1\d{10}$/.test(form.connectTelephone)) refuse('订餐人信息不完整')
  const dates = bookableDates(place.id, user.profile.sm_ui_ID)
  const meals = dates.find(({ u }) => u === form.use_date)?.dataArray ?? refuse('该日期不可预订')
  // Without a booking the condition holds for the first meal, so that one is taken. A date with no
  // meals is refused either way.
  const meal = meals.find(({ Id }) => !isBooking || String(Id) === form.useTimeLevel) ?? refuse('该时段不可预订')

  const [tableId] = form.tableArray
  // Tables are nested in areas, and areas in floors. The table is optional, and without one the
  // next check is skipped.
  const free = meal.dataArray.flatMap((floor) => floor.dataArray).flatMap((area) => area.dataArray)
  if (tableId && !free.some(({ Id }) => String(Id) === tableId)) refuse('该餐桌已被预订，请另选一桌')

  const dishes = madeOf(form.productInfoList.map((asked: Body) => lineOf(place.id, asked)))
  // A booking may come without dishes; an order to eat now may not.
  if (!isBooking && !form.productInfoList.length) refuse('请选择菜品')
  const amounts = applyCoupon(form, user, place.id, Number(dishes.oi_SellMoney))
  const out_order_id = `CY${newId()}`
  // Held under the order's id, and only after the coupon and the other checks have passed, so a
  // refused order leaves no table blocked.
  if (tableId) heldTables[out_order_id] = keyOf(place.id, form.use_date, meal.Id, tableId)
  return {
    ...soldBy(place),
    ...dishes,
    ...amounts,
    oi_OrderTypeID: '1',
    oi_OrderName: place.name,
    oi_UseTime: slashedDay(form.use_date),
    StoreFrontId: String(place.id),
    out_order_id,
    isBook: isBooking ? '1' : '0',
    UserChose: form.tableInfoArray?.[0],
    pre_reach_date: `${form.use_date} ${meal.StartTime}:00`,
    name: form.connectName,
    telephone: form.connectTelephone,
  }
}

takeOrders((form) => form.SysType === '1', mealOrder)
