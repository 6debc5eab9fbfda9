import { CapacitorHttp } from '@capacitor/core'
import type { MyLocation } from '../model/MyLocation'
import { ignore, within } from '../utils/async'
import type { Point } from './gcj02'
import { isNative } from './platform'

const SAME_PLACE_METRES = 100
const NEAR_METRES = 1000
const RETRY_AFTER = 30_000
let last: { point: Point; place: Promise<MyLocation | undefined>; failedAt?: number } | undefined
let named: { point: Point; place: MyLocation } | undefined

/** What `placeAt` answered last. A little way off that is still the town, but no longer the address. */
export function lastPlaceNear(point: Point) {
  if (!named) return undefined
  const metres = metresBetween(named.point, point)
  if (metres <= SAME_PLACE_METRES) return named.place
  return metres < NEAR_METRES ? { ...named.place, address: undefined, CoorType: undefined } : undefined
}

/** The names and the address of a GCJ-02 point; undefined when AMap does not tell within five seconds. */
export function placeAt(point: Point) {
  const isRetryDue = last?.failedAt !== undefined && Date.now() - last.failedAt >= RETRY_AFTER
  if (!last || isRetryDue || metresBetween(last.point, point) > SAME_PLACE_METRES) {
    const asked: typeof last = { point, place: within(5000, askAmap(point)).catch(ignore) }
    void asked.place.then((place) => {
      if (place) named = { point, place }
      else asked.failedAt = Date.now()
    })
    last = asked
  }
  return last.place
}

const metresBetween = (a: Point, b: Point) =>
  111_000 * Math.hypot(a.latitude - b.latitude, (a.longitude - b.longitude) * Math.cos((a.latitude * Math.PI) / 180))

async function askAmap({ longitude, latitude }: Point): Promise<MyLocation | undefined> {
  const location = `${longitude.toFixed(6)},${latitude.toFixed(6)}`
  const query = new URLSearchParams({ key: import.meta.env.VITE_GEOCODER_KEY, location, extensions: 'all' })
  const { status, regeocode } = await getJson(`${import.meta.env.VITE_GEOCODER_URL}v3/geocode/regeo?${query}`)
  if (status !== '1') return undefined
  // AMap writes [] for what it does not know, and for the city of a municipality such as 重庆市.
  const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined)
  const { country, province, city, citycode, district, adcode } = regeocode.addressComponent
  const cityName = text(city) ?? (text(province)?.endsWith('市') ? province : text(district))
  return {
    address: text(regeocode.formatted_address),
    CoorType: text(regeocode.aois?.[0]?.name),
    Country: text(country),
    Province: text(province),
    City: cityName,
    CityCode: text(citycode),
    District: text(district),
    ContryID: text(adcode),
  }
}

async function getJson(url: string) {
  if (!isNative) return (await fetch(url)).json()
  return (await CapacitorHttp.get({ url, responseType: 'json' })).data
}
