/*
 * Builds the travel agencies from a table of offices, and the products they sell. The first agency
 * after the leading three resells every tour and the later ones about a quarter each, with tour
 * ids raised by 100 more for each seller. `products` joins the original and resold tours and adds
 * length and lowest price, from which departures take their fares.
 */
import { picture } from '../pictures'
import { tours, type Place } from '../region/places'

const OFFICES = [
  ['翠岭假日旅行社', '江阳区', '江阳中路28号', 28.8851, 105.4423],
  ['川南山水国际旅行社', '江阳区', '酒城大道二段66号', 28.8726, 105.4218],
  ['江城同行旅行社', '龙马潭区', '龙马大道一段35号', 28.9098, 105.4369],
  ['两江风光旅行社', '龙马潭区', '蜀泸大道二段9号', 28.9312, 105.4187],
  ['竹海清风旅行社', '纳溪区', '人民西路41号', 28.7738, 105.3684],
  ['玉蟾旅行社', '泸县', '玉蟾大道120号', 29.1516, 105.3819],
  ['荔乡之旅旅行社', '合江县', '少岷路52号', 28.8109, 105.8297],
  ['丹山户外旅行社', '叙永县', '和平大道17号', 28.1668, 105.4402],
  ['赤水河红色研学旅行社（古蔺营业部）', '古蔺县', '金兰大道203号', 28.0401, 105.8139],
  ['夕阳红康养旅行社', '纳溪区', '云溪东路6号', 28.7762, 105.3751],
  ['小脚丫亲子旅行社', '泸县', '花园路88号', 29.1483, 105.3782],
  ['黄荆老林旅行社', '古蔺县', '府前街15号', 28.0376, 105.8102],
] as const

const COVERS = ['mountain', 'waterfall', 'city', 'lake', 'bamboo', 'town'] as const

export const agencies = OFFICES.map(([name, county, street, latitude, longitude], index): Place => {
  const id = 5001 + index
  const pictures = ([COVERS[index % COVERS.length]!, 'coach'] as const).map((kind) => picture(kind, id))
  const address = `泸州市${county}${street}`
  return { id, name, cityId: 272, county, address, latitude, longitude, phone: `0830-555${id}`, pictures }
})

/** The first three agencies run the region's tours; the others sell places on the same ones. */
const resold = agencies
  .slice(3)
  .flatMap((agency, index) =>
    tours
      .filter((_, number) => index === 0 || number % 4 === index % 4)
      .map((tour) => ({ ...tour, id: tour.id + 100 * (index + 1), agencyId: agency.id })),
  )

export const products = [...tours, ...resold].map((tour) => {
  // The character before 日 gives the length: 三日 is index 2, so 3 days. One that is not in the
  // list, as in 半日, gives -1 + 1 = 0 and falls back to 1. A title without 日 would throw while the
  // module loads.
  const days = '一二三四五'.indexOf(/(.)日/.exec(tour.title)![1]!) + 1 || 1
  return { ...tour, days, lowestPrice: days * 15_000 + (tour.id % 5) * 1000 + 1800 }
})

export type Product = (typeof products)[number]
