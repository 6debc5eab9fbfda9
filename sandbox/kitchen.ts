/*
 * Plays the kitchen for catering orders: it shows a meal, lets diners add or remove dishes, and
 * cooks and serves them. `meals` gets its record from the order's lines when a meal is first asked
 * for; from then on the portions count, not the lines. `cook` marks waiting portions as sent, a
 * `later` act marks them as served, and another lets the diners leave. Whatever changes a meal on
 * request goes through `runningMeal` first, which refuses when the order is void or the meal is
 * over.
 */
import { menuOf } from './food/menus'
import type { Line, Order } from './kit/Order'
import { aLine } from './kit/orderParts'
import { onPaid, ownOrder } from './kit/orders'
import { later } from './kit/otherSide'
import { ok, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { day, slashedDay } from './kit/time'
import { picture } from './pictures'

/** The food service's side of each catering order that has been asked for, by its number there. */
const meals = state((): Record<string, { IsArrive: string; portions: Body[] }> => ({}))

/**
 * Makes one portion for each piece, so a TypeCount of 2 gives two portions with their own Ids,
 * each at the unit price. A line without a TypeId uses its own Id as that of the dish.
 */
const portionsOf = (order: Order, { Id, TypeId = Id, TypeName, TypeCount, Price }: Line, done = '0') =>
  Array.from({ length: Number(TypeCount) }, () => ({
    Id: newId(),
    OrganId: order.oi_AgentInfoID,
    OrderId: order.oi_ID,
    StoreFrontProductId: TypeId,
    Name: TypeName,
    Price: Number(Price),
    IsToBackKitchen: done,
    DishOutState: done,
  }))

/** Who orders at the table has arrived. A finished meal has been served; any other is still to be sent. */
export function mealOf(order: Order) {
  const done = order.oi_useState === '2' ? '1' : '0'
  // An existing record is returned as it is, so all callers share and change one object, and a
  // later change of the order's use state does not reach it. Only a booking that is still unused
  // starts as not arrived.
  return (meals[order.out_order_id!] ??= {
    IsArrive: order.isBook === '1' && order.oi_useState === '0' ? '0' : '1',
    portions: order.OrderDetailList.flatMap((line) => portionsOf(order, line, done)),
  })
}

const cateringOrder = (body: Body) =>
  ownOrder(body, (order) => order.oi_OrderTypeID === '1' && order.out_order_id === body.OrderNumber)

const unsent = (portions: Body[]) => portions.filter((portion) => portion.IsToBackKitchen === '0')

/**
 * Groups keep the order in which their dishes first appear: portions of A, B, A give A with Count
 * 2, then B with 1. Each Id comes from a portion, so `same` is never empty.
 */
const byDish = (portions: Body[]) =>
  [...new Set(portions.map((portion) => portion.StoreFrontProductId))].map((Id) => {
    const same = portions.filter((portion) => portion.StoreFrontProductId === Id)
    return { Name: same[0]!.Name, Price: same[0]!.Price, Id, Images: [picture('dish', Id)], Count: same.length }
  })

route('food/NoPowerApi/GetOrderDetail', ({ body }) => {
  const order = cateringOrder(body)
  const { IsArrive, portions } = mealOf(order)
  // SumPrice is added up from the portions, so it includes dishes added after paying, which
  // oi_SellMoney does not.
  return ok({
    Id: order.oi_ID,
    OrganId: order.oi_AgentInfoID,
    OrderNumber: order.out_order_id,
    OrderType2: order.isBook === '1' ? 2 : 0,
    OrderTime: order.oi_CreateTime,
    Name: order.name,
    Phone: order.telephone,
    SumPrice: portions.reduce((sum, { Price }) => sum + Price, 0),
    IsArrive,
    listAll: portions,
    listUnToBackKitchen: unsent(portions),
    listUnToBackKitchenGroup: byDish(unsent(portions)),
    listPrinted: portions.filter((portion) => portion.IsToBackKitchen === '1' && portion.DishOutState === '0'),
    listDishOut: portions.filter((portion) => portion.DishOutState === '1'),
  })
})

function runningMeal(order: Order) {
  if (!['0', '1'].includes(order.oi_OrderStatus) || order.oi_OutStatus === '2') refuse('订单已失效')
  if (order.oi_useState === '2') refuse('本次用餐已结束')
  return mealOf(order)
}

/** What is added after paying is settled at the desk. */
function charge(order: Order, fen: number) {
  if (order.oi_OrderStatus !== '0') return
  // Both amounts move together, and `chargeFor` collects oi_SellMoney. A removed dish comes in as
  // a negative amount, and the result stops at 0.
  for (const key of ['oi_SellMoney', 'sum_price'] as const) order[key] = String(Math.max(0, Number(order[key]) + fen))
}

route('food/NoPowerApi/AddOrderStoreFrontProduct', ({ body }) => {
  const order = cateringOrder(body)
  const { portions } = runningMeal(order)
  if (!Array.isArray(body.SFPJson) || !body.SFPJson.length) refuse('请选择菜品')
  // All dishes are checked before any is added, so a refusal halfway leaves meal and amount
  // unchanged. The count must be a number: the string '2' is refused.
  const added = body.SFPJson.flatMap(({ Id, Number: count }: Body) => {
    const dish = menuOf(order.oi_AgentInfoID).dishes.find((dish) => String(dish.Id) === Id) ?? refuse('菜品不存在')
    if (!Number.isInteger(count) || count < 1) refuse('菜品数量有误')
    // Only a missing price is refused; a price of 0 passes.
    const price = dish.fd_sfp_Price ?? refuse('时价菜品请联系服务员')
    return portionsOf(order, aLine(dish.fd_sfp_Name, price, { TypeId: Id, TypeCount: String(count) }))
  })
  portions.push(...added)
  for (const { Price } of added) charge(order, Price)
  return ok(null, '加菜成功')
})

route('food/NoPowerApi/DeleteOrderStoreFrontProduct', ({ body }) => {
  const isMeant = ({ Id, OrganId }: Body) => body.Ids?.includes(Id) && OrganId === body.OrganId
  // The request names portions, not an order, so the order is found through its meal. This creates
  // the records of the meals it looks through.
  const order = ownOrder(body, (order) => order.oi_OrderTypeID === '1' && mealOf(order).portions.some(isMeant))
  const meal = runningMeal(order)
  const meant = meal.portions.filter(isMeant)
  // All or nothing: one portion that is already in the kitchen keeps the others from being deleted
  // too.
  if (unsent(meant).length < meant.length) refuse('菜品已提交到后厨，无法删除')
  meal.portions = meal.portions.filter((portion) => !isMeant(portion))
  for (const { Price } of meant) charge(order, -Price)
  return ok(null, '删除成功')
})

route('food/NoPowerApi/SubmitToBackKitchen', ({ body }) => {
  const order = cateringOrder(body)
  const { IsArrive, portions } = runningMeal(order)
  if (IsArrive !== '1') refuse('到店后才能提交到后厨')
  if (!unsent(portions).length) refuse('没有待提交的菜品')
  cook(order)
  return ok(null, '已提交到后厨')
})

// What is ordered at the table is printed in the kitchen as soon as it is paid. Who has booked for today comes soon.
onPaid.push((order) => {
  if (order.oi_OrderTypeID !== '1') return
  // `cook` is called even if everything was submitted before paying, because the check that ends
  // the meal follows from it and needs a paid order. A booking for another day stays as it is.
  if (order.isBook === '0') cook(order)
  else if (order.oi_UseTime === slashedDay(day())) later(() => arrive(order), 20)
})

function arrive(order: Order) {
  // Comes first because it refuses a void order before anything is changed; `later` swallows that
  // refusal.
  runningMeal(order).IsArrive = '1'
  order.oi_useState = '1'
  cook(order)
}

/** The kitchen takes what waits, and serves it after a while. */
function cook(order: Order) {
  const portions = unsent(mealOf(order).portions)
  // Marked at once, so that a second call does not take the same portions and they can no longer
  // be deleted. The acts below keep this list, so a dish added meanwhile is not served with it.
  for (const portion of portions) portion.IsToBackKitchen = '1'
  later(() => {
    for (const portion of portions) portion.DishOutState = '1'
    later(() => leave(order), 120)
  }, 20)
}

/** Diners who have paid and have had everything go, and may then review the meal. */
function leave(order: Order) {
  // A dish that is not served yet keeps the meal open, and cooking it brings another check. Once
  // the meal is over, further checks are refused and have no effect.
  const isServed = runningMeal(order).portions.every(({ DishOutState }) => DishOutState === '1')
  if (isServed && order.oi_OrderStatus === '1') order.oi_useState = '2'
}
