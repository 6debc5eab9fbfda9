/*
 * Serves the travel agencies, their tours and dated departures, and turns a booking form into a
 * draft order. A departure's id carries its product, city and date, so the price and seat routes
 * and `tourOrder` all work from the same list that `departuresOf` computes. Free seats are not
 * stored: `left` subtracts sold order lines from the starting `places`, separately for adults and
 * children. `tourOrder` looks the departure up again, so prices come from there and not from the
 * form.
 */
import type { Draft } from './kit/Order'
import { aLine, madeOf, soldBy } from './kit/orderParts'
import { soldLines, takeOrders } from './kit/orders'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { state } from './kit/state'
import { slashedDay } from './kit/time'
import { findPlaces } from './region/findPlaces'
import { tours } from './region/places'
import { agencies, products } from './tours/agencies'
import { CITIES, departuresOf } from './tours/departures'

/** The places of every departure, before any is sold. */
export const places = state(() => ({ 成人: 20, 儿童: 6 }))

/**
 * A missing or empty filter lets everything through. Both sides are compared as text, so 5001 and
 * '5001' match.
 */
const fits = (asked: unknown, id: number) => !asked || String(asked) === String(id)
const agencyOf = (id: number) => agencies.find((agency) => agency.id === id)!
/**
 * `id` must already be text: a number never equals the `String` on the left and would be refused.
 */
const productOf = (id: unknown) => products.find((product) => String(product.id) === id) ?? refuse('该线路已下架')

/**
 * The text before the first hyphen is the product: '6004-272-2030-05-01' yields '6004'. The
 * departures are computed anew on each call, starting from tomorrow, so an id whose date has come
 * is refused as no longer on sale.
 */
const departureOf = (id: unknown) =>
  departuresOf(productOf(String(id).split('-')[0])).find((departure) => departure.id === id) ?? refuse('该班期已停售')

/**
 * Counts lines, one per traveller, as `tourOrder` writes them. `kind` must be spelled the same in
 * `places` and in the sold lines, or sales go uncounted.
 */
const left = (id: string, kind: keyof typeof places) =>
  places[kind] - soldLines('3').filter(({ TypeId, TypeName }) => TypeId === id && TypeName === kind).length

route('main/TourWebPage/SearchInfo', ({ body }) => {
  const found = tours
    .filter(({ title }) => title.includes(String(body.keycode ?? '').trim()))
    .map((tour) => ({
      ta_tg_ID: tour.id,
      ta_tg_TradeID: tour.agencyId,
      ta_tg_TradeName: tour.agencyName,
      ta_tg_Title: tour.title,
      ta_tg_ShowImage: tour.pictures.join(','),
    }))
  return paged(found, body)
})

route('travel/NoPowerApi/ShopSortList', ({ body }) => {
  const found = findPlaces(agencies, body.KeyWord, { latitude: body.Lat, longitude: body.Lng })
    .filter(({ id }) => fits(body.Id, id))
    .map((agency) => ({
      Id: agency.id,
      Name: agency.name,
      Telephone: agency.phone,
      Address: agency.city + agency.address,
      Lat: agency.latitude,
      Lng: agency.longitude,
      Distance: agency.distance,
      PicArray: agency.pictures,
    }))
  return paged(found, body)
})

route('travel/NoPowerApi/GetProductList', ({ body }) => {
  const found = products
    .filter(({ id, agencyId }) => fits(body.Id, id) && fits(body.ShopId, agencyId))
    .map((product) => ({
      Id: product.id,
      TradeId: product.agencyId,
      ta_tg_Title: product.title,
      ts_tg_Provice: '四川省',
      ts_tg_City: '泸州市',
      CountyName: agencyOf(product.agencyId).county,
      ts_tg_lowestPrice: product.lowestPrice,
      PicArray: product.pictures,
    }))
  return paged(found, body)
})

route('travel/NoPowerApi/GetLineCity', ({ body }) => {
  // Called just for its refusal of an unknown product; the city list itself is the same for all
  // products.
  productOf(body.goodId)
  const groups = CITIES.map((it) => [it.group, { GroupCityList: [{ ts_cc_Name: it.name, ts_cc_Code: it.code }] }])
  return ok(Object.fromEntries(groups))
})

// Both ends of the date range are included, and the dates compare as text. `cityId` has to arrive
// as text, since the numeric city code is converted before the strict comparison.
route('travel/NoPowerApi/GetProductPrice', ({ body }) =>
  ok(
    departuresOf(productOf(body.goodId))
      .filter(({ city, date }) => String(city.code) === body.cityId && date >= body.BeginDate && date <= body.EndDate)
      .map((it) => ({
        Id: it.id,
        ts_pp_Date: `${it.date} 00:00:00`,
        ts_pp_Price: it.price,
        ts_pp_ChildPrice: it.childPrice,
      })),
  ),
)

route('travel/NoPowerApi/GetFreeSeat', ({ body }) => {
  const { id } = departureOf(body.productPriceId)
  return ok({ fullNo: left(id, '成人'), childNo: left(id, '儿童') })
})

function tourOrder(form: Body): Draft {
  const { id, product, city, date, price, childPrice } = departureOf(form.productPriceID)
  const { fullPerson, childPerson, personInfo: people = [] } = form
  if (form.storeId !== String(product.agencyId) || form.use_date !== date) refuse('班期信息不正确')
  // The sum must be numeric: '2' and '1' sent as text would join to '21' and be refused.
  if (!people.length || people.length !== fullPerson + childPerson) refuse('出游人数与预订人数不符')
  if (fullPerson > left(id, '成人') || childPerson > left(id, '儿童')) refuse('该班期余位不足')

  function lineOf({ ts_ot_Name: Name, ts_to_od_Phone: Telephone, ts_ot_CertNo: CertNo }: Body, index: number) {
    const person = { TypeId: id, Name, Telephone, CertNo }
    // The form's order decides who pays what: adults come first. With 2 adults and 1 child,
    // entries 0 and 1 get the adult price and entry 2 the child price.
    return index < fullPerson ? aLine('成人', price, person) : aLine('儿童', childPrice, person)
  }
  // The leave date counts the first day, so 3 days from 2030-05-01 end on 2030-05-03 and a one-day
  // tour ends on its own date. A bare date parses as UTC and `toISOString` prints UTC, so the
  // server's time zone cannot shift it.
  return {
    ...soldBy(agencyOf(product.agencyId)),
    ...madeOf(people.map(lineOf)),
    oi_OrderTypeID: '3',
    oi_OrderName: product.title,
    oi_UseTime: slashedDay(date),
    pre_reach_date: date,
    pre_leave_date: new Date(Date.parse(date) + (product.days - 1) * 86_400_000).toISOString().slice(0, 10),
    FromAddress: city.name,
    name: form.connectName,
    telephone: form.connectTelephone,
  }
}

takeOrders((form) => form.SysType === '3', tourOrder)
