/*
 * Turns a coordinate into an address in the shape of AMap's reverse geocoding. The nearest known
 * place within 3 km decides the city, county and street; failing that, the nearest city within 400
 * km is used with a default street. Beyond that the answer still succeeds, with empty fields.
 */
import { route } from './kit/route'
import { cities, provinces, type City } from './region/areas'
import { hotels, metresBetween, restaurants, scenicSpots, type Position } from './region/places'

// AMap's reverse geocoding. Like the real one it writes [] for what it does not know.

/** The national area code and the dialling code of the region's cities. */
const CODES: Record<string, [number, string]> = {
  成都市: [510100, '028'],
  泸州市: [510500, '0830'],
  乐山市: [511100, '0833'],
  宜宾市: [511500, '0831'],
}

const failure = (info: string, infocode: string) => ({ status: '0', info, infocode })

function nearest<T extends Position>(to: Position, candidates: T[], metres: number) {
  // `toSorted` leaves the shared lists in their order. An empty list yields undefined.
  const [closest] = candidates.toSorted((a, b) => metresBetween(to, a) - metresBetween(to, b))
  return closest && metresBetween(to, closest) <= metres ? closest : undefined
}

route('geocoder/v3/geocode/regeo', ({ query }) => {
  if (!query.get('key')) return failure('INVALID_USER_KEY', '10001')
  const [longitude = NaN, latitude = NaN] = (query.get('location') ?? '').split(',').map(Number)
  // The sum is NaN if either half is, so one test covers both. A missing location also fails,
  // having no latitude.
  if (Number.isNaN(longitude + latitude)) return failure('INVALID_PARAMS', '20000')

  const here = { longitude, latitude }
  const place = nearest(here, [...scenicSpots, ...hotels, ...restaurants], 3000)
  const city = place ? cities.find(({ id }) => id === place.cityId) : nearest(here, cities, 400_000)
  // The place is named only when closer than 500 metres; farther out it still supplies the
  // address.
  const aois = place && metresBetween(here, place) < 500 ? [{ name: place.name }] : []
  const regeocode = city
    ? { ...addressIn(city, place?.county, place?.address), aois }
    : { formatted_address: [], addressComponent: { country: [], province: [], city: [], district: [], adcode: [] } }
  return { status: '1', info: 'OK', infocode: '10000', regeocode }
})

function addressIn(city: City, district = city.children?.[0]?.name ?? '', address = '人民路1号') {
  const province = provinces.find(({ id }) => id === city.provinceId)!.name
  // For a municipality, city and province share a name, which would otherwise appear twice.
  const cityName = city.name === province ? '' : city.name
  const [areaCode, citycode] = CODES[city.name] ?? [city.id * 100, []]
  const county = city.children?.findIndex(({ name }) => name === district) ?? -1
  // Drops everything up to the district, which is put back below. An empty district would split
  // the address into characters, hence the test there.
  const street = address.split(district).pop()
  return {
    formatted_address: province + cityName + district + (district ? street : address),
    addressComponent: {
      country: '中国',
      province,
      city: cityName || [],
      citycode,
      district: district || [],
      adcode: String(county < 0 ? areaCode : areaCode + county + 2).padStart(6, '9'),
    },
  }
}
