/*
 * Sells coach tickets at stations. `logInAtStation` ties a new token to a station in `logins`, and
 * the stop, search and order steps find their station by that token. Seats are not stored per run:
 * `left` counts them from the sold lines, so search and ordering agree. `coachOrder` is registered
 * with `takeOrders` for forms whose `SysType` is "32".
 */
import { randomUUID } from 'node:crypto'
import type { Draft } from './kit/Order'
import { aLine, madeOf, soldBy } from './kit/orderParts'
import { soldLines, takeOrders } from './kit/orders'
import { ok, paged, refuse, route, VOID_TOKEN, type Body } from './kit/route'
import { state } from './kit/state'
import { slashedDay } from './kit/time'
import type { User } from './kit/users'
import { findPlaces } from './region/findPlaces'
import type { Place } from './region/places'
import { arrivalStops, departureStops, runOf, runsOf, stations } from './stations/network'
import { travellers } from './travellers'

/** Every coach, before a seat is sold. */
export const coach = state(() => ({ seats: 35 }))
/**
 * From token to station, filled by `logInAtStation`.
 */
const logins = state((): Record<string, Place> => ({}))

const organOf = (id: number) => `organ-${id}`
const stationOf = ({ Token }: Body) => logins[Token] ?? refuse('登录已失效，请重新进入车站', VOID_TOKEN)
/**
 * Each sold line with this run's id takes one seat: 35 seats and 3 such lines leave 32.
 */
const left = (runId: string) => coach.seats - soldLines('32').filter(({ TypeId }) => TypeId === runId).length

route('station/NoPowerApi/ShopSortList', ({ body }) => {
  const found = findPlaces(stations, body.KeyWord, { latitude: body.Lat, longitude: body.Lng }).map((station) => ({
    Id: station.id,
    Name: station.name,
    ProviceName: '四川省',
    CityName: station.city,
    CountyName: station.county,
    OrganId: organOf(station.id),
    Distance: station.distance,
    PicArray: station.pictures,
  }))
  return paged(found, body)
})

export function logInAtStation(body: Body) {
  if (!body.UserName || typeof body.PassWord !== 'string') refuse('用户名或密码错误')
  const Token = randomUUID()
  // An organ id that belongs to no station is refused before the assignment, so no token is left
  // without a station.
  logins[Token] = stations.find(({ id }) => organOf(id) === body.OrganId) ?? refuse('该车站未开通售票')
  return ok({ Token })
}

route('saas/Station/Api/GetSiteListSimple', ({ body }) => ok([...departureStops(stationOf(body)), ...arrivalStops]))

route('saas/Station/Api/SearchFlight', ({ body }) => {
  const runs = runsOf(stationOf(body), body.StartSiteId, body.DesSiteId, body.PostDate)
  // Counted for each search, so a run shows the seats left at that moment.
  return ok(runs.map((run) => ({ ...run, CanSellCount: left(run.FlightPriceId) })))
})

/** An order names no passenger; the platform knows them by their certificates. */
const holderOf = (number: string, { profile }: User) =>
  travellers.find(
    ({ ui_uc_UserInfoID, CertList }) =>
      ui_uc_UserInfoID === profile.sm_ui_ID && CertList.some(({ CertNo }: Body) => CertNo === number),
  )?.ui_uc_Name

/**
 * Checks the form against the station and the run, then drafts an order with one line per ticket.
 * The price comes from the run, not from the form.
 */
function coachOrder(form: Body, user: User): Draft {
  const station = stationOf(form)
  // `storeId` is compared as text and must be the station that the token logged in to.
  if (String(station.id) !== form.storeId) refuse('车站信息不正确')
  const tickets: Body[] = form.InfoArry ?? []
  // The first ticket's run sets the ride, fare and seat count for the whole order. A form without
  // tickets finds no run and is refused here, as is a run that has already left.
  const run = runOf(station, tickets[0]?.FlightPriceId) ?? refuse('该班次已停售')
  // `PostDate` begins with the day and goes on with a time, hence a prefix test.
  if (!run.PostDate.startsWith(form.use_date)) refuse('乘车日期不正确')
  const seats = left(run.FlightPriceId)
  // With 2 seats left, an order for 3 is refused as a whole and the message names the 2.
  if (tickets.length > seats) refuse(seats > 0 ? `该班次仅剩${seats}张` : '该班次已售罄')

  // `TypeId` must be the run's id, since `left` counts sold seats by it.
  const ride = {
    TypeId: run.FlightPriceId,
    LineName: `${run.BeginName}—${run.DesSiteName}`,
    DepatureTime: run.PostTime.slice(0, 5),
  }
  // The passenger's name is looked up by certificate number among the user's own travellers, and
  // stays undefined if none has it.
  const lineOf = ({ CardId, Telephone }: Body) =>
    aLine('全票', run.Price, { ...ride, Name: holderOf(CardId, user), Telephone, CertNo: CardId })
  return {
    ...soldBy(station),
    ...madeOf(tickets.map(lineOf)),
    oi_OrderTypeID: '32',
    oi_OrderName: `${ride.LineName}汽车票`,
    oi_UseTime: slashedDay(form.use_date),
    name: form.connectName,
    telephone: form.connectTelephone,
  }
}

takeOrders((form) => form.SysType === '32', coachOrder)
