/*
 * Serves scenic spots from `spots`, one list built from `scenicSpots` and shared by the list, the
 * detail and ticket routes and the panorama page. The list is filtered and sorted per request and
 * then paged. The routes that need one spot go through `spotOf`, which refuses an unknown id, so
 * their handlers can read its tickets, groups or slots without a check.
 */
import { claimStateOf } from './claims'
import { escaped, sendPage } from './kit/html'
import { ok, paged, refuse, route, serve, type Body } from './kit/route'
import { state } from './kit/state'
import { metresBetween, scenicSpots } from './region/places'
import { featureTags } from './scenic/featureTags'
import { aSpot, BARE, bareSpot, type Spot } from './scenic/spots'

export const spots = state(() => scenicSpots.map((place) => (place.id === BARE ? bareSpot(place) : aSpot(place))))

export const spotOf = (id: unknown) =>
  spots.find(({ info }) => String(info.tm_ts_ID) === String(id)) ?? refuse('景区不存在或已下架')

/**
 * Gives undefined when a coordinate is missing, not a number or 0, on the user's side or the
 * spot's. The list then sorts that spot by `LAST`.
 */
function distanceTo({ info }: Spot, { tm_ts_Latitude, tm_ts_Longitude }: Body) {
  const user = { latitude: Number(tm_ts_Latitude), longitude: Number(tm_ts_Longitude) }
  if (!user.latitude || !user.longitude || !info.tm_ts_Latitude || !info.tm_ts_Longitude) return undefined
  return metresBetween(user, { latitude: info.tm_ts_Latitude, longitude: info.tm_ts_Longitude })
}

/**
 * Stands in for a missing `SortNo` or distance, so that such spots sink to the end. Two missing
 * values differ by 0, which hands the decision to the next key: `SortNo` 1 and 2 lead, the rest
 * follow by distance.
 */
const LAST = Number.MAX_SAFE_INTEGER

route('main/TtWebPage/ListPage', ({ body }) => {
  const found = spots
    .filter(({ info }) => info.tm_ts_Name.includes(String(body.tm_ts_Name ?? '').trim()))
    .filter(({ info }) => !body.tm_ts_CityID || String(info.tm_ts_CityID) === String(body.tm_ts_CityID))
    .map((spot) => ({ ...spot.info, distance: distanceTo(spot, body) }))
    .sort((a, b) => (a.SortNo ?? LAST) - (b.SortNo ?? LAST) || (a.distance ?? LAST) - (b.distance ?? LAST))
  return paged(found, body)
})

route('main/nopowerapi/ShowDetail', ({ body }) => {
  const { info, details } = spotOf(body.tm_ts_ID)
  // The claim state is asked for on each request, not kept in the spot, as it may change after
  // `spots` is built.
  return ok({ ...info, ...details, IsRenling: claimStateOf(info.tm_ts_ID) })
})

route('main/NopowerApi/TickType', ({ body }) => ok({ TickTypeList: spotOf(body.tm_ts_ID).tickets }))

route('main/NopowerApi/TickTypeGroup', ({ body }) => ok({ TickTypeGroupList: spotOf(body.tm_ts_ID).groups }))

route('main/NopowerApi/GetShowConfig', ({ body }) => ok(featureTags[body.SysType] ?? []))

route('main/TtWebPage/GetHourLevel', ({ body }) => ok({ objResult: spotOf(body.Id).slots }))

route('main/TtWebPage/GetTourSiteLimit', ({ body }) => {
  const { tickets } = spotOf(body.Id)
  if (!/^\d{4}-\d\d-\d\d$/.test(body.tourDate)) refuse('游玩日期格式不正确')
  const DetailList = tickets.map(({ Id }) => ({ id: Id }))
  return ok({ personLimitData: { DayCanSellCount: 8000, ToDayCount: 1260, DetailList } })
})

serve('panorama/', (id, response) => {
  // An unknown id falls back to empty texts here, so a page is still sent where `spotOf` would
  // refuse.
  const { tm_ts_Name = '', tm_ts_ShowImage = '' } = spots.find(({ info }) => `${info.tm_ts_ID}` === id)?.info ?? {}
  const views = tm_ts_ShowImage.split(',').map((view) => `<img src="${escaped(view)}" alt="" height="420">`)
  const strip = `<div style="display: flex; overflow-x: auto">${views.join('')}</div>`
  sendPage(response, `${tm_ts_Name}全景`, `${strip}<p>左右滑动，环视${escaped(tm_ts_Name)}。</p>`)
})
