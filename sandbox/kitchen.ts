import type { Line, Order } from './kit/Order'
import { ownOrder } from './kit/orders'
import { ok, refuse, route, type Body } from './kit/route'
import { newId, state } from './kit/state'
import { picture } from './pictures'

/** The food service's side of each catering order that has been asked for, by its number there. */
const meals = state((): Record<string, { IsArrive: string; portions: Body[] }> => ({}))

/** Who orders at the table has arrived. A finished meal has been served; any other is still to be sent. */
export function mealOf(order: Order) {
  const done = order.oi_useState === '2' ? '1' : '0'
  const portionsOf = ({ Id, TypeId = Id, TypeName, TypeCount, Price }: Line) =>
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
  return (meals[order.out_order_id!] ??= {
    IsArrive: order.isBook === '1' && order.oi_useState === '0' ? '0' : '1',
    portions: order.OrderDetailList.flatMap(portionsOf),
  })
}

const cateringOrder = (body: Body) =>
  ownOrder(body, (order) => order.oi_OrderTypeID === '1' && order.out_order_id === body.OrderNumber)

const unsent = (portions: Body[]) => portions.filter((portion) => portion.IsToBackKitchen === '0')

const byDish = (portions: Body[]) =>
  [...new Set(portions.map((portion) => portion.StoreFrontProductId))].map((Id) => {
    const same = portions.filter((portion) => portion.StoreFrontProductId === Id)
    return { Name: same[0]!.Name, Price: same[0]!.Price, Id, Images: [picture('dish', Id)], Count: same.length }
  })

route('food/NoPowerApi/GetOrderDetail', ({ body }) => {
  const order = cateringOrder(body)
  const { IsArrive, portions } = mealOf(order)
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

route('food/NoPowerApi/SubmitToBackKitchen', ({ body }) => {
  const order = cateringOrder(body)
  const { IsArrive, portions } = mealOf(order)
  if (!['0', '1'].includes(order.oi_OrderStatus) || order.oi_OutStatus === '2') refuse('订单已失效')
  if (IsArrive !== '1') refuse('到店后才能提交到后厨')
  if (!unsent(portions).length) refuse('没有待提交的菜品')
  for (const portion of unsent(portions)) portion.IsToBackKitchen = '1'
  return ok(null, '已提交到后厨')
})
