/*
 * Answers the requests of a home screen: its configuration, the cities and areas to choose from,
 * the businesses of a county and the articles. City ids arrive as text and go through cityOf,
 * which refuses an unknown one before anything is looked up by city.
 */
import { articlesAbout, articlesOf } from './home/articles'
import { businessesIn } from './home/businesses'
import { areasOf, homes } from './home/homes'
import { ok, paged, refuse, route } from './kit/route'
import { cities, provinces, type City } from './region/areas'

const HOT = ['泸州市', '成都市', '宜宾市', '乐山市', '重庆市', '自贡市']

/**
 * The provinceId of a city must occur in provinces: the lookup is unchecked and would throw on
 * .name.
 */
const cityRow = ({ id, name, letter, provinceId }: City) => ({
  sm_af_AreaID: id,
  sm_af_AreaName: name,
  sm_af_FirstLetter: letter,
  sm_af_AreaPid: provinceId,
  sm_af_ProviceName: provinces.find((province) => province.id === provinceId)!.name,
})

const cityOf = (id: unknown) => cities.find((city) => String(city.id) === id) ?? refuse('区域不存在')

// A known city without a home is answered with ok and no data, not with a refusal.
route('main/NopowerApi/GetAreaCofig', ({ body }) => ok(homes[cityOf(body.AreaId).id]))

route('main/Home/ZefPlatInfo', () => ok({ safe_traf_count: 128_506 }))

route('main/AdTypeInComeWay/GetAreaID', ({ body }) => {
  // Cities come first, so a name shared by a city and a province gives the city's id.
  const area = [...cities, ...provinces].find(({ name }) => name === body.sm_af_AreaName) ?? refuse('区域不存在')
  return { ...ok(), sm_af_AreaID: String(area.id) }
})

// The Set leaves one group for each first letter. Number counts the cities, not the groups, and
// each name in HOT must occur in cities.
route('main/AdTypeInComeWay/GetAreaFullList', () => ({
  ...ok(
    [...new Set(cities.map(({ letter }) => letter))]
      .sort()
      .map((Name) => ({ Name, Children: cities.filter(({ letter }) => letter === Name).map(cityRow) })),
  ),
  Number: cities.length,
  HotCity: HOT.map((name) => cityRow(cities.find((city) => city.name === name)!)),
}))

route('main/NopowerApi/IndexPlayList', ({ body }) => ok(areasOf(cityOf(body.AreaId))))

route('main/System/AreaAgentPlay', ({ body }) => {
  const city = cityOf(body.CityId)
  const county = city.children?.find(({ id }) => String(id) === body.CountyId) ?? refuse('区县不属于该城市')
  const where = { ProviceId: city.provinceId, CityId: city.id, CountyId: county.id, CityName: city.name }
  // Businesses carry the county's name but no county id, so the id from the request is first
  // turned into a county of this city.
  const here = businessesIn(city.id).filter((business) => business.county === county.name)
  return paged(
    here.map(({ Id, Name, SysType, ImageUrl }) => ({ Id, Name, SysType, ImageUrl, ...where })),
    body,
  )
})

// OrganId goes before SubjectId. A place without articles gives an empty page, while an unknown
// subject is refused.
route('article/NopowerApi/GetSubjectArticleList', ({ body }) =>
  paged(
    body.OrganId ? articlesAbout(body.OrganId) : (articlesOf(Number(body.SubjectId)) ?? refuse('专题不存在')),
    body,
  ),
)
