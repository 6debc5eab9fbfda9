/*
 * Lists villages, buildings, houses and unpaid bills of property companies, and turns a bill into
 * an order. No paid mark is kept on a bill: whether it is settled is read from the orders that
 * carry its id. The same test hides a bill from the list and refuses a second order for it.
 */
import { sellOnce } from './kit/merchant'
import { aLine, madeOf, soldBy } from './kit/orderParts'
import { orders, takeOrders } from './kit/orders'
import { ok, paged, refuse, route } from './kit/route'
import { day, slashedDay } from './kit/time'
import { billsOf, buildingsOf, housesOf, isPartOf, villagesOf } from './property/houses'
import { companies, showIndex } from './property/places'

const FEES = '4096'

/**
 * An empty bill id finds nothing; otherwise a missing id would match fee orders that have no
 * `out_order_id`.
 */
const ordersFor = (billId?: string) =>
  orders.filter((order) => order.oi_OrderTypeID === FEES && billId && order.out_order_id === billId)

/** A bill whose order has been refunded or turned down is owed again. */
const isPaid = (billId: string) =>
  ordersFor(billId).some((order) => order.oi_OrderStatus === '1' && order.oi_OutStatus !== '2')

route('property/NoPowerApi/ShowIndex', ({ body }) =>
  showIndex(companies, body, ({ phone }) => ({ ContactPhone: phone })),
)

route('property/Api/VillageInfoList', ({ body }) => ok(villagesOf(body.TradeId)))

route('property/Api/BuildingList', ({ body }) =>
  ok(isPartOf(body.Pid, body.TradeId) ? buildingsOf(body.Pid) : refuse('小区不存在')),
)

route('property/Api/HouseList', ({ body }) =>
  paged(isPartOf(body.BuildingId, body.TradeId) ? housesOf(body.BuildingId) : refuse('楼栋不存在'), body),
)

// The house must belong to the company asked about before its bills are read.
route('property/Api/GetOrderList', ({ body }) => {
  if (!isPartOf(body.HouseId, body.TradeId)) refuse('房屋不存在')
  return paged(
    billsOf(body.HouseId).filter(({ Id }) => !isPaid(Id)),
    body,
  )
})

takeOrders(
  (form) => form.saasOrderId,
  ({ storeId, houseId, saasOrderId }) => {
    // Company and house are checked as a pair, so a valid house under another company's id is
    // refused.
    const company = companies.find(({ id }) => String(id) === storeId && isPartOf(houseId, id)) ?? refuse('房屋不存在')
    const bill = billsOf(houseId).find(({ Id }) => Id === saasOrderId) ?? refuse('账单不存在')
    if (isPaid(bill.Id)) refuse('该账单已支付')
    // `out_order_id` ties the order to its bill and is what `isPaid` searches for later. Each fee
    // on the bill becomes one order line.
    return {
      oi_OrderTypeID: FEES,
      oi_OrderName: company.name,
      out_order_id: bill.Id,
      ...soldBy(company),
      ...madeOf(bill.orderdetailList.map(({ FeeTypeName, Price }) => aLine(FeeTypeName, Price))),
      oi_Number: '1',
      oi_UseTime: slashedDay(day()),
    }
  },
)

// Orders count as rivals when they are for the same bill. `includes` compares objects by identity,
// so `other` has to be the very object held in `orders`.
sellOnce((paid, other) => ordersFor(paid.out_order_id).includes(other))
