/*
 * Turns compact hand-written tables into the listings other modules look up: places, tours and
 * goods. `places` expands rows into full records, taking the city's name from the table of areas,
 * while tours and goods are mapped on their own; all of them get their pictures from `album`. Ids
 * count up from a first number in table order, and other tables and modules refer to some of them
 * by number, so new rows belong at the end. `metresBetween` measures between any two positions,
 * cities included.
 */
import { picture, type PictureKind } from '../pictures'
import { cities } from './areas'

/**
 * The least that `metresBetween` needs, so a user's bare coordinates, a city or a place will do.
 */
export interface Position {
  latitude: number
  longitude: number
}

export interface Place extends Position {
  id: number
  name: string
  cityId: number
  county: string
  address: string
  phone: string
  pictures: string[]
}

/**
 * `as const` keeps the ids as literal types. Without it they would widen to `number`, and `Row`
 * could no longer reject a city that has no dialling code.
 */
const [CHENGDU, LUZHOU, LESHAN, YIBIN] = [269, 272, 278, 281] as const
/**
 * Each value is the start of a phone number, completed by 555 and the four-digit id: 1001 in 泸州
 * gives 0830-5551001, and 1023 in 成都 gives 028-85551023. The extra 8 makes the 成都 numbers one
 * digit longer.
 */
const DIALLING_CODES = { [CHENGDU]: '028-8', [LUZHOU]: '0830-', [LESHAN]: '0833-', [YIBIN]: '0831-' }

/** A kind of picture, with its subject where the listing's name promises one. */
type Motif = PictureKind | `${PictureKind} ${string}`

/**
 * A listing in a further city needs an entry in `DIALLING_CODES` first, or its row does not
 * compile.
 */
type Row = [
  name: string,
  cityId: keyof typeof DIALLING_CODES,
  county: string,
  street: string,
  latitude: number,
  longitude: number,
  cover: Motif,
]

/**
 * The number in a picture's address grows by 7 per position, so a motif that occurs twice in one
 * album still gets different addresses: hotel 2001 has room2008 and room2015. Listings seven ids
 * apart can share a picture, as 2002 and 2009 do with room2016.
 */
const album = (id: number, motifs: Motif[]) =>
  motifs.map((motif, index) => {
    // 'produce longan' parts into the kind 'produce' and the subject 'longan', which for place
    // 1010 gives 'longan1010'. A motif without a subject leaves just the number.
    const [kind, subject = ''] = motif.split(' ')
    // The cast is needed because `split` returns plain strings; `Motif` already ensures that the
    // first word is a kind.
    return picture(kind as PictureKind, `${subject}${id + index * 7}`)
  })

/**
 * The row's own cover comes first in the album and the motifs shared by the whole table follow, so
 * each place has one picture more than `afterCover` has motifs.
 */
const places = (firstId: number, afterCover: Motif[], rows: Row[]): Place[] =>
  rows.map(([name, cityId, county, street, latitude, longitude, cover], index) => {
    const id = firstId + index
    // The address begins with the city's name, which `withCity` later takes out again. The lookup
    // runs while the module loads, so a city id missing from the table of areas would stop the
    // import.
    const address = cities.find((city) => city.id === cityId)!.name + county + street
    const phone = `${DIALLING_CODES[cityId]}555${id}`
    return {
      id,
      name,
      cityId,
      county,
      address,
      latitude,
      longitude,
      phone,
      pictures: album(id, [cover, ...afterCover]),
    }
  })

/**
 * These get 1001 to 1026. The county must be spelled as in the table of areas, which a test
 * checks.
 */
export const scenicSpots = places(
  1001,
  ['mountain', 'lake', 'bamboo'],
  [
    ['翠岭云海风景区', LUZHOU, '江阳区', '方山镇云峰路1号', 28.8213, 105.3386, 'mountain'],
    ['月亮湾湿地公园', LUZHOU, '江阳区', '滨江路四段88号', 28.8671, 105.4712, 'lake'],
    ['青溪竹海', LUZHOU, '纳溪区', '白节镇竹海路6号', 28.6342, 105.5238, 'bamboo'],
    ['望江古镇', LUZHOU, '合江县', '尧坝镇老街12号', 28.7461, 105.6523, 'town'],
    ['九叠泉瀑布', LUZHOU, '古蔺县', '黄荆镇原林村', 28.2437, 105.7419, 'waterfall'],
    ['两江夜游码头', LUZHOU, '江阳区', '滨江路二段16号', 28.8962, 105.4561, 'city'],
    ['丹霞赤壁地质公园', LUZHOU, '叙永县', '水尾镇丹霞路9号', 28.2716, 105.5634, 'mountain'],
    ['玉镜湖旅游度假区', LUZHOU, '泸县', '立石镇环湖路28号', 29.1684, 105.7137, 'lake'],
    ['老窖坊酒文化博览园', LUZHOU, '龙马潭区', '罗汉街道酒香路99号', 28.9127, 105.4984, 'town'],
    ['百年桂圆林', LUZHOU, '江阳区', '张坝沿江路3号', 28.8589, 105.4853, 'produce longan'],
    ['云顶茶山', LUZHOU, '纳溪区', '护国镇梅岭村', 28.5218, 105.3592, 'mountain'],
    ['龙吟峡漂流', LUZHOU, '叙永县', '水尾镇西溪村', 28.2395, 105.5871, 'waterfall'],
    ['栖霞塔文化公园', LUZHOU, '江阳区', '江阳西路45号', 28.8804, 105.4297, 'town'],
    ['荔乡田园', LUZHOU, '合江县', '荔江镇柿子田村', 28.7792, 105.8316, 'produce lychee'],
    ['白鹭洲', LUZHOU, '龙马潭区', '胡市镇沱江路7号', 28.9541, 105.3568, 'lake'],
    ['福溪原始森林国家级自然生态旅游度假区', LUZHOU, '合江县', '福宝镇天堂坝村游客中心', 28.6528, 106.1834, 'bamboo'],
    ['油纸伞非遗小镇', LUZHOU, '江阳区', '分水岭镇伞乡街20号', 28.7693, 105.5782, 'goods umbrella'],
    ['龙桥水乡', LUZHOU, '泸县', '玉蟾街道龙桥路18号', 29.1712, 105.3749, 'town'],
    ['赤水河大峡谷', LUZHOU, '古蔺县', '二郎镇临河路2号', 28.1496, 106.1587, 'mountain'],
    ['凤鸣湖', LUZHOU, '纳溪区', '大渡口镇凤鸣村', 28.7124, 105.2481, 'lake'],
    ['万顷翠竹园', YIBIN, '长宁县', '竹海镇翠竹路8号', 28.4836, 105.0127, 'bamboo'],
    ['三江口古街', YIBIN, '翠屏区', '合江门街30号', 28.7706, 104.6312, 'town'],
    ['锦水芙蓉园', CHENGDU, '锦江区', '滨河路66号', 30.6382, 104.0894, 'city'],
    ['青岚山', CHENGDU, '都江堰市', '青城山镇青岚路5号', 30.9014, 103.5726, 'mountain'],
    ['清音飞瀑', LESHAN, '峨眉山市', '黄湾镇清音路11号', 29.5713, 103.3985, 'waterfall'],
    ['嘉州渔歌湖', LESHAN, '市中区', '苏稽镇湖滨路21号', 29.5921, 103.6748, 'lake'],
  ],
)

/**
 * 2003 is among the ids that `findPlaces` pins to the top, so that row has to stay third.
 */
export const hotels = places(
  2001,
  ['room', 'room', 'dish'],
  [
    ['江城国际大酒店', LUZHOU, '江阳区', '酒城大道一段18号', 28.8768, 105.4361, 'hotel'],
    ['临江悦庭酒店', LUZHOU, '江阳区', '滨江路三段52号', 28.8853, 105.4548, 'room'],
    ['翠岭温泉度假酒店', LUZHOU, '江阳区', '方山镇云峰路16号', 28.8246, 105.3432, 'hotel'],
    ['云栖商务酒店（高铁站店）', LUZHOU, '龙马潭区', '蜀泸大道三段120号', 28.9437, 105.4139, 'hotel'],
    ['沱江明珠酒店', LUZHOU, '龙马潭区', '龙马大道一段9号', 28.9086, 105.4375, 'room'],
    ['玉镜湖畔酒店', LUZHOU, '泸县', '立石镇环湖路36号', 29.1652, 105.7094, 'hotel'],
    ['荔城宾馆', LUZHOU, '合江县', '少岷路168号', 28.8114, 105.8309, 'room'],
    ['三江汇景酒店', YIBIN, '翠屏区', '滨江北路77号', 28.7732, 104.6254, 'hotel'],
    ['锦水雅集酒店', CHENGDU, '锦江区', '滨河路102号', 30.6415, 104.0861, 'hotel'],
    ['竹里人家民宿', LUZHOU, '纳溪区', '白节镇竹海路22号', 28.6371, 105.5196, 'bamboo'],
    ['望江小院客栈', LUZHOU, '合江县', '尧坝镇老街47号', 28.7473, 105.6541, 'town'],
    ['半山听雨民宿', LUZHOU, '叙永县', '水尾镇丹霞路31号', 28.2688, 105.5662, 'room'],
    ['茶语山居', LUZHOU, '纳溪区', '护国镇梅岭村5组', 28.5247, 105.3618, 'mountain'],
    ['清音山舍', LESHAN, '峨眉山市', '黄湾镇清音路26号', 29.5738, 103.4021, 'room'],
    ['酒城驿站酒店', LUZHOU, '龙马潭区', '南光路58号', 28.9152, 105.4468, 'hotel'],
    ['永宁河畔酒店', LUZHOU, '纳溪区', '人民东路86号', 28.7741, 105.3722, 'room'],
    ['蔺州迎宾楼', LUZHOU, '古蔺县', '金兰大道12号', 28.0392, 105.8126, 'hotel'],
  ],
)

/**
 * Two positions matter here: 3001 is pinned in searches, and 3011 is the restaurant treated as not
 * having claimed its listing.
 */
export const restaurants = places(
  3001,
  ['dish', 'dish', 'town'],
  [
    ['江畔渔家河鲜馆', LUZHOU, '江阳区', '滨江路二段38号', 28.8931, 105.4552, 'dish fish'],
    ['老灶房川菜馆', LUZHOU, '江阳区', '江阳中路61号', 28.8842, 105.4418, 'dish chicken'],
    ['巷子口老火锅', LUZHOU, '江阳区', '迎晖路25号', 28.8896, 105.4463, 'dish hotpot'],
    ['幺妹豆花饭', LUZHOU, '江阳区', '钟鼓楼街8号', 28.8917, 105.4436, 'dish tofu'],
    ['翠岭柴火鸡', LUZHOU, '江阳区', '方山镇云峰路9号', 28.8229, 105.3405, 'dish chicken'],
    ['小市码头面馆', LUZHOU, '龙马潭区', '小市上大街14号', 28.9018, 105.4492, 'dish noodles'],
    ['红灯笼串串香（龙马大道旗舰店）', LUZHOU, '龙马潭区', '龙马大道二段203号', 28.9174, 105.4351, 'dish hotpot'],
    ['竹香全笋宴', LUZHOU, '纳溪区', '白节镇竹海路15号', 28.6358, 105.5217, 'dish dumplings'],
    ['古镇烤鱼坊', LUZHOU, '合江县', '尧坝镇老街33号', 28.7468, 105.6532, 'dish fish'],
    ['蔺州麻辣鸡', LUZHOU, '古蔺县', '金兰大道86号', 28.0392, 105.8124, 'dish chicken'],
    ['永宁豆汤面', LUZHOU, '叙永县', '叙永镇西大街19号', 28.1674, 105.4378, 'dish noodles'],
    ['戎州燃面铺', YIBIN, '翠屏区', '合江门街52号', 28.7698, 104.6297, 'dish noodles'],
    ['芙蓉小馆', CHENGDU, '锦江区', '滨河路81号', 30.6397, 104.0878, 'dish tofu'],
    ['桥头跷脚牛肉', LESHAN, '市中区', '苏稽镇桥头街6号', 29.5943, 103.6712, 'dish hotpot'],
  ],
)

/**
 * `GOODS` refers to the first four shops by id, 4001 to 4004, so their order must hold.
 */
export const farmShops = places(
  4001,
  ['produce', 'mountain'],
  [
    ['荔乡果园直供店', LUZHOU, '合江县', '荔江镇果园路10号', 28.7815, 105.8342, 'produce lychee'],
    ['云顶茶业合作社', LUZHOU, '纳溪区', '护国镇茶山路3号', 28.5236, 105.3571, 'produce tea'],
    ['江阳老酒坊', LUZHOU, '江阳区', '黄舣镇酒谷大道58号', 28.8837, 105.5926, 'goods jar'],
    ['伞乡手作铺', LUZHOU, '江阳区', '分水岭镇伞乡街26号', 28.7701, 105.5794, 'goods umbrella'],
    ['张坝桂圆合作社', LUZHOU, '江阳区', '张坝沿江路17号', 28.8602, 105.4871, 'produce longan'],
    ['方山生态农场', LUZHOU, '江阳区', '方山镇白塔村3组', 28.8157, 105.3461, 'produce lychee'],
    ['梅岭早茶农庄', LUZHOU, '纳溪区', '护国镇梅岭村8组', 28.5263, 105.3644, 'produce tea'],
    ['先市古法酱园', LUZHOU, '合江县', '先市镇下坝村', 28.7162, 105.7238, 'goods jar'],
    ['海潮桂圆家庭农场', LUZHOU, '泸县', '海潮镇红合村', 29.0213, 105.2887, 'produce longan'],
    ['赤水河谷高山生态果蔬种植专业合作社', LUZHOU, '叙永县', '赤水镇斜口村', 27.7724, 105.5653, 'produce lychee'],
    ['古蔺牛皮茶坊', LUZHOU, '古蔺县', '德耀镇红光村', 28.0517, 105.6842, 'produce tea'],
    ['特兴农家菜园', LUZHOU, '龙马潭区', '特兴街道桐兴村', 28.9634, 105.5562, 'produce longan'],
    ['戎州早茶直营店', YIBIN, '翠屏区', '金秋湖镇茶园路6号', 28.9361, 104.6118, 'produce tea'],
  ],
)

const AGENCIES = { 5001: '翠岭假日旅行社', 5002: '川南山水国际旅行社', 5003: '江城同行旅行社' }

/**
 * The agency's id must be a key of `AGENCIES`, which the compiler checks; the name is looked up
 * from it.
 */
const TOURS: [agencyId: keyof typeof AGENCIES, title: string, cover: Motif][] = [
  [5001, '翠岭云海+月亮湾湿地纯玩一日游', 'mountain'],
  [5001, '青溪竹海避暑二日游（含全笋宴）', 'bamboo'],
  [5001, '望江古镇+荔乡田园采摘一日游', 'town'],
  [5001, '两江夜游+酒文化博览园半日游', 'city'],
  [5002, '九叠泉瀑布+赤水河大峡谷二日游', 'waterfall'],
  [5002, '丹霞赤壁+龙吟峡漂流二日游', 'mountain'],
  [5002, '宜宾万顷翠竹园+三江口古街二日游', 'bamboo'],
  [5002, '成都青岚山+乐山清音飞瀑+嘉州渔歌湖五日深度游（12人小团，全程无购物）', 'lake'],
  [5003, '玉镜湖+龙桥水乡亲子一日游', 'lake'],
  [5003, '云顶茶山采茶制茶研学一日游', 'produce tea'],
  [5003, '油纸伞非遗手作体验一日游', 'goods umbrella'],
  [5003, '福溪原始森林徒步三日游', 'waterfall'],
]

/**
 * A tour has a title and an agency but no name, city or position, so it is no `Place` and cannot
 * go through `findPlaces`.
 */
export const tours = TOURS.map(([agencyId, title, cover], index) => {
  const id = 6001 + index
  return {
    id,
    agencyId,
    agencyName: AGENCIES[agencyId],
    title,
    pictures: album(id, [cover, 'mountain', 'town', 'coach']),
  }
})

/**
 * The shop's id is a plain number that the compiler does not compare with `farmShops`. The amount
 * is in hundredths of a yuan: 4990 is 49.90 yuan.
 */
const GOODS: [shopId: number, name: string, title: string, fen: number, motif: Motif][] = [
  [4001, '合江荔枝', '合江晚熟荔枝 现摘现发 5斤装', 12800, 'produce lychee'],
  [4001, '带绿荔枝礼盒', '老树带绿荔枝 精选大果 2斤礼盒装 冷链直达', 26800, 'produce lychee'],
  [4001, '泸州桂圆', '江边老树鲜桂圆 核小肉厚 5斤装', 4990, 'produce longan'],
  [4001, '桂圆干', '柴火烘焙桂圆干 500克', 3580, 'produce longan'],
  [4002, '纳溪特早茶', '明前特早绿茶 250克罐装', 16800, 'produce tea'],
  [4002, '高山毛峰', '云顶高山毛峰 100克', 5800, 'produce tea'],
  [4002, '茉莉花茶', '五窨茉莉花茶 袋泡试饮装', 990, 'produce tea'],
  [4003, '浓香窖藏酒', '52度浓香型窖藏 500毫升陶坛装', 19900, 'goods jar'],
  [4003, '十年陈酿', '十年洞藏陈酿 2.5升坛装', 108000, 'goods jar'],
  [4003, '青梅酒', '12度手酿青梅酒 500毫升', 4550, 'goods jar'],
  [4004, '手绘油纸伞', '手绘桐油纸伞 直径84厘米', 15800, 'goods umbrella'],
  [4004, '迷你油纸伞', '迷你油纸伞摆件 伴手礼', 3900, 'goods umbrella'],
]

/** Prices are in fen. */
export const goods = GOODS.map(([shopId, name, title, price, motif], index) => {
  const id = 7001 + index
  // The same motif three times still gives three addresses, since `album` numbers them 7001, 7008
  // and 7015 for the first article.
  return { id, shopId, name, title, price, pictures: album(id, [motif, motif, motif]) }
})

const EARTH_RADIUS = 6_371_000
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** The distance as the crow flies, in whole metres. */
export function metresBetween(a: Position, b: Position): number {
  // The squared sine of half the angle, which keeps its precision for points that lie close
  // together.
  const haversine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2
  // Meridians draw together away from the equator, so a degree of longitude counts for less there.
  // Hotel 2017 and restaurant 3010 share a latitude near 28° and lie 0.0002° apart in longitude:
  // about 20 m instead of 22 m.
  const narrowing = Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude))
  const arc = haversine(b.latitude - a.latitude) + narrowing * haversine(b.longitude - a.longitude)
  // The inverse sine gives half the central angle, hence the factor 2. Equal positions give 0.
  return Math.round(2 * EARTH_RADIUS * Math.asin(Math.sqrt(arc)))
}
