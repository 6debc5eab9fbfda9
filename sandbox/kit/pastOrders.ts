/*
 * Builds the order history of the ready account: one builder for each kind of order, spread
 * together with fragments such as PAID or USED that set its state. Later keys win, so a fragment
 * replaces what the builder set, and an order replaces the defaults that the final map puts before
 * it. A builder's result without a fragment is an unpaid order, because `anOrder` fills in the
 * keys left out. The place in the list, squared, is the age in hours: the order at index 3 was
 * made about 9 hours ago, which keeps the newest first.
 */
import { farmShops, goods, hotels, restaurants, scenicSpots, tours } from '../region/places'
import type { Draft, Line } from './Order'
import { aLine, madeOf, soldBy } from './orderParts'
import { dateTime, day, slashedDay } from './time'
import { READY } from './users'

/**
 * These keys are spread into an order's lines, so each line names the person it is for.
 */
const ME = { Name: '林小满', Telephone: READY.phone, CertNo: '510502199203150422', UserId: READY.id }
const FRIEND = { Name: '周远山', Telephone: '13900139000', CertNo: '510502199008120412' }
const PARTY = [ME, FRIEND]

/**
 * Each state contains the one before it: USED also carries the payment and the merchant's
 * confirmation. Spread it after the builder, or the builder's own keys would win.
 */
const PAID = { oi_OrderStatus: '1', PayWayName: '微信支付' }
const CONFIRMED = { ...PAID, oi_OutStatus: '1' }
const USED = { ...CONFIRMED, oi_useState: '2' }

/**
 * A shorter form of `soldBy` for sellers given by number and name alone, without an address or a
 * position.
 */
const merchant = (id: number, sm_ai_CompanyName: string) => ({
  oi_AgentInfoID: String(id),
  tradeInfo: { sm_ai_CompanyName, sm_ai_Telephone: `0830-555${id}` },
})

const on = (days: number) => ({ oi_UseTime: slashedDay(day(days)) })

/**
 * `spot` is an index into the list, not an id. Two people at 6000 fen each make two lines, from
 * which `madeOf` gets oi_Number 2 and oi_SellMoney 12000.
 */
const tickets = (spot: number, days: number, GetState = '0') => ({
  oi_OrderTypeID: '4',
  oi_OrderName: `${scenicSpots[spot]!.name}门票`,
  ...soldBy(scenicSpots[spot]!),
  ...on(days),
  ...madeOf(PARTY.map((person) => aLine('成人票', 6000, { ...person, UseDate: day(days), GetState }))),
})

/**
 * A spread replaces `tradeInfo` whole, so the merchant's keys are repeated beside OpenTime, or the
 * name and address would be lost. The one line covers both nights, so its price is that of the
 * entire stay. `room` comes last and can override any key of the line.
 */
const stay = (hotel: number, days: number, room: Partial<Line> = {}) => ({
  oi_OrderTypeID: '2',
  oi_OrderName: hotels[hotel]!.name,
  ...soldBy(hotels[hotel]!),
  tradeInfo: { ...soldBy(hotels[hotel]!).tradeInfo, OpenTime: '23:59' },
  ...on(days),
  reachTime: '14:00',
  pre_reach_date: `${day(days)} 14:00:00`,
  pre_leave_date: `${day(days + 2)} 12:00:00`,
  ...madeOf([aLine('江景大床房', 65600, { ...ME, UseDate: day(days), UseDateTo: day(days + 2), ...room })]),
})

/**
 * The sum is 12800 + 2 × 1200 = 15200 fen for 3 pieces. The out_order_id depends on the restaurant
 * alone, and the kitchen keeps its meals by that number, so two past meals at one restaurant would
 * share their portions.
 */
const meal = (restaurant: number, days: number) => ({
  oi_OrderTypeID: '1',
  oi_OrderName: restaurants[restaurant]!.name,
  ...soldBy(restaurants[restaurant]!),
  ...on(days),
  StoreFrontId: String(restaurants[restaurant]!.id),
  out_order_id: `CY${restaurants[restaurant]!.id}01`,
  isBook: '0',
  UserChose: '大厅6号桌',
  pre_reach_date: `${day(days)} 18:00:00`,
  ...madeOf([aLine('招牌江团', 12800), aLine('泸州白糕', 1200, { TypeCount: '2' })]),
})

const tour = (index: number, days: number) => ({
  oi_OrderTypeID: '3',
  oi_OrderName: tours[index]!.title,
  ...merchant(tours[index]!.agencyId, tours[index]!.agencyName),
  ...on(days),
  pre_reach_date: day(days),
  pre_leave_date: day(days + 1),
  FromAddress: '泸州市江阳区市府广场',
  ...madeOf(PARTY.map((person) => aLine('成人', 39800, person))),
})

/**
 * Takes at most the first two goods of the shop, two pieces of the first and one of the second.
 * With a longer slice, 2 - index would reach a count of 0.
 */
function parcel(shop: number, days: number) {
  const { id, name } = farmShops[shop]!
  const wares = goods.filter(({ shopId }) => shopId === id).slice(0, 2)
  return {
    oi_OrderTypeID: '8',
    oi_OrderName: name,
    ...soldBy(farmShops[shop]!),
    ...on(days),
    oi_GetGoodType: '0',
    ...madeOf(wares.map(({ title, price }, index) => aLine(title, price, { TypeCount: String(2 - index) }))),
  }
}

const coach = (to: string, days: number, GetState = '0') => ({
  oi_OrderTypeID: '32',
  oi_OrderName: `泸州—${to}汽车票`,
  ...merchant(8001, '泸州客运中心站'),
  ...on(days),
  ...madeOf(
    PARTY.map((person) => aLine('全票', 4550, { ...person, LineName: `泸州—${to}`, DepatureTime: '10:00', GetState })),
  ),
})

/**
 * oi_Number stands after `madeOf`, which would count 3 lines, so that the bill counts as one. The
 * sum remains 48600 + 8850 + 2400 = 59850 fen.
 */
const fees = (house: string, days: number) => ({
  oi_OrderTypeID: '4096',
  oi_OrderName: `${house}物业缴费`,
  ...merchant(9001, '江城和家物业'),
  ...on(days),
  ...madeOf([aLine('物业管理费', 48600), aLine('公摊水电费', 8850), aLine('垃圾清运费', 2400)]),
  oi_Number: '1',
})

const parking = (days: number) => ({
  oi_OrderTypeID: '2048',
  oi_OrderName: '滨江路停车场停车费',
  ...merchant(9501, '滨江路停车场'),
  ...on(days),
  ...madeOf([aLine('临时停车', 1200)]),
})

/** What the ready account has ordered so far, the newest first: every business, and every state. */
export const pastOrders = (): Draft[] =>
  [
    tickets(0, 1),
    { ...stay(0, 3), ...PAID },
    { ...parcel(0, 0), ...CONFIRMED },
    { ...tour(1, 6), ...PAID },
    coach('宜宾', 2),
    { ...fees('翠岭花园3栋1202', 0), ...PAID },
    { ...meal(0, 0), ...CONFIRMED },
    { ...tickets(2, 0), ...CONFIRMED },
    { ...stay(2, 0), ...CONFIRMED },
    { ...parking(-1), ...USED },
    { ...tickets(3, 4), ...PAID },
    parcel(1, 0),
    tour(7, 12),
    { ...coach('成都', 1), ...CONFIRMED },
    { ...stay(1, -1, { GetState: '1', RoomId: '8206' }), ...CONFIRMED, oi_useState: '1', TourPersonList: PARTY },
    { ...tickets(4, -2), oi_OrderStatus: '2' },
    { ...stay(9, -3), ...PAID, oi_OutStatus: '2' },
    { ...tickets(7, -4, '4'), oi_OrderStatus: '8' },
    { ...tour(4, -8), ...USED },
    { ...meal(2, -9), ...USED, oi_commentState: '1' },
    { ...parcel(3, -12), ...USED, oi_GetGoodType: '1' },
    { ...stay(5, -15, { GetState: '1', UseState: '2', RoomId: '312' }), ...USED },
    { ...coach('乐山', -18, '2'), ...USED },
    { ...tickets(15, -20, '2'), ...USED },
    { ...tour(5, -21), oi_OrderStatus: '8' },
    { ...fees('翠岭花园地下车位B117', -25), ...USED },
  ].map((order: Draft, age) => ({
    name: ME.Name,
    telephone: ME.Telephone,
    oi_CreateTime: dateTime(-0.002 - (age * age) / 24),
    ...(['1', '8'].includes(order.oi_OrderStatus ?? '') && {
      evidence_code: String(582_046 + age * 7919),
      pay_time: dateTime(-0.001 - (age * age) / 24),
    }),
    ...order,
  }))
