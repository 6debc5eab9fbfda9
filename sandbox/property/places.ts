/*
 * Makes two lists of places in one city, property companies and car parks, and searches such a
 * list. Names arrive as space-separated text and gain an ending; ids, streets and coordinates then
 * follow from the index, so a name put in the middle renumbers those behind it. The search filters
 * by name, measures from the user and sorts before it cuts out a page.
 */
import { paged, type Body } from '../kit/route'
import { picture } from '../pictures'
import { metresBetween, type Place } from '../region/places'

const STREETS = ['江阳中路', '滨江路二段', '酒城大道', '丹霞路', '龙腾路', '康城路']
const CENTRE = { latitude: 28.875, longitude: 105.439 }
const METRES_PER_DEGREE = 111_195

/** They lie ever farther from the middle of 泸州; the last has given nothing but its name. */
const inLuzhou = (firstId: number, names: string[]): Place[] =>
  names.map((name, index) => {
    const id = firstId + index
    // The bearing is in radians with 0 as north. Index 0 gets 850 m, index 1 gets 2345 m, and
    // index 3 gets 2345 + 2 × 430 = 3205 m at bearing 4.8.
    const [metres, bearing] = index ? [2345 + (index - 1) * 430, (index - 1) * 2.4] : [850, 0]
    const place = { id, name, cityId: 272, county: '江阳区' }
    // Zero coordinates stand for an unknown position: `showIndex` turns them into null.
    if (index === names.length - 1) return { ...place, address: '', phone: '', latitude: 0, longitude: 0, pictures: [] }
    return {
      ...place,
      address: `泸州市江阳区${STREETS[index % STREETS.length]}${18 + index * 7}号`,
      phone: `0830-555${id}`,
      latitude: Number((CENTRE.latitude + (Math.cos(bearing) * metres) / METRES_PER_DEGREE).toFixed(6)),
      longitude: Number((CENTRE.longitude + (Math.sin(bearing) * metres) / METRES_PER_DEGREE).toFixed(6)),
      pictures: [picture(index % 3 ? 'city' : 'hotel', id)],
    }
  })

const named = (names: string, ending: string) => names.split(' ').map((name) => name + ending)

export const companies = inLuzhou(9001, [
  ...named(
    '江城和家 翠岭安居 忠山嘉园 滨江馨苑 龙透关 酒城佳园 沱江春晓 蓝田新居 学士山 张坝桂圆林 长江悦府 丹霞人家 康城美邻 茜草半岛 泸州市江阳区城西新区锦绣华庭',
    '物业',
  ),
  ...named('邻里汇 万家灯火 方山小筑', '生活服务'),
])

export const carParks = inLuzhou(9501, [
  ...named(
    '滨江路 白塔广场 忠山公园 市民中心 客运中心站 体育馆 水井沟 报恩塔 东门口 大山坪 龙透关 图书馆 中医院 张坝景区 翠岭云海风景区游客中心生态',
    '停车场',
  ),
  ...named('钟鼓楼 城西商业街 老码头', '地下车库'),
])

/** The search that the property and the parking service share: by name, the nearest first. */
export function showIndex(places: Place[], body: Body, ownKeys: (place: Place) => object) {
  // A missing, zero or non-numeric coordinate leaves no user. Distances are then null, the
  // comparison gives 0, and the order of the list stands.
  const user = Number(body.Lat) && Number(body.Lng) && { latitude: Number(body.Lat), longitude: Number(body.Lng) }
  const found = places
    .filter(({ name }) => name.includes(body.Name ?? ''))
    .map((place) => ({
      Id: place.id,
      Name: place.name,
      Lng: place.longitude || null,
      Lat: place.latitude || null,
      Address: place.address,
      Distance: user && place.latitude ? metresBetween(user, place) : null,
      ImageList: place.pictures,
      ...ownKeys(place),
    }))
    .sort((a, b) => (a.Distance ?? Number.MAX_VALUE) - (b.Distance ?? Number.MAX_VALUE))
  return paged(found, body)
}
