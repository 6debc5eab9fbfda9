/*
 * Builds the home configurations of five cities and keeps them by city id. Each call of home gives
 * a city's headline, banners and a spaced list of app names, and gathers the areas, subjects and
 * businesses of that city from the other modules. Areas, subjects and business groups with nothing
 * to show are left out, so a city without businesses gets empty lists.
 */
import { state } from '../kit/state'
import { icon, picture, type IconName, type PictureKind } from '../pictures'
import { cityNamed, type City } from '../region/areas'
import { subjectsOf } from './articles'
import { businessesIn, KIND } from './businesses'

/**
 * Looked up by the name shown. The libId cannot serve as a key, since 美食 and 夜宵 share 4.
 */
const APPS: Record<string, [libId: number, icon: IconName]> = {
  景区: [1, 'scenic'],
  酒店: [2, 'hotel'],
  美食: [4, 'food'],
  民宿: [5, 'homestay'],
  跟团游: [6, 'tour'],
  汽车票: [7, 'transport'],
  土特产: [8, 'mall'],
  全部: [10, 'more'],
  物业: [11, 'property'],
  停车场: [12, 'parking'],
  救助: [13, 'sos'],
  // The same businesses under names of their own
  夜宵: [4, 'dining'],
  研学游: [6, 'strategy'],
}

/**
 * The order of the keys is the order of the areas. It matters because home shows only the first
 * five that qualify.
 */
const COUNTIES: Record<string, [introduce: string, motif: PictureKind]> = {
  江阳区: ['两江交汇 酒城之心', 'city'],
  纳溪区: ['竹海深处 早茶飘香', 'bamboo'],
  合江县: ['千年古镇 荔枝之乡', 'town'],
  古蔺县: ['赤水河畔 飞瀑成群', 'waterfall'],
  泸县: ['龙桥水乡 湖光十里', 'lake'],
  叙永县: ['丹山如画 清凉一夏', 'mountain'],
  龙马潭区: ['老窖酒香 码头旧事', 'town'],
  锦江区: ['锦水两岸 烟火人间', 'city'],
  都江堰市: ['问道青山 拜水古堰', 'mountain'],
  翠屏区: ['三江汇流 古街寻味', 'town'],
  长宁县: ['万顷翠竹 天然氧吧', 'bamboo'],
  峨眉山市: ['云上金顶 林间飞瀑', 'waterfall'],
  市中区: ['渔歌唱晚 百味嘉州', 'lake'],
}

/**
 * The order of the keys is the order of the groups on the home screen.
 */
const LABELS = {
  必游景点: KIND.scenic,
  地道美食: KIND.food,
  品质住宿: KIND.hotel,
  精选线路: KIND.tour,
  乡村好物: KIND.farm,
}

/** The counties that have something to offer. */
export const areasOf = (city: City) =>
  Object.entries(COUNTIES).flatMap(([AreaName, [Introduce, motif]]) => {
    // A county's name need not be unique across cities, so both its businesses and its id are
    // looked up within this city.
    const county = businessesIn(city.id).some((it) => it.county === AreaName)
    const AreaId = city.children?.find(({ name }) => name === AreaName)?.id
    return county && AreaId ? [{ AreaId, AreaName, Introduce, AreaImage: picture(motif, AreaId) }] : []
  })

/**
 * Each group holds at most ten businesses, in the order of businessesIn, and takes its KIND number
 * as Id. A group left empty is dropped, title included.
 */
const labelsOf = (city: City) =>
  Object.entries(LABELS)
    .map(([Title, kind]) => ({
      Id: kind,
      AreaId: city.id,
      Title,
      DataList: businessesIn(city.id)
        .filter(({ SysType }) => SysType === kind)
        .slice(0, 10)
        .map(({ Id, Name, SysType, ImageUrl }) => ({ Id, CompanyName: Name, SysType, ImageUrl })),
    }))
    .filter(({ DataList }) => DataList.length)

/**
 * The name must be one that cityNamed finds, since the result is used unchecked.
 */
function home(name: string, Title: string, TitleDes: string, banners: string[], apps: string) {
  const city = cityNamed(name)!
  const config = {
    AreaData: {
      AreaId: city.id,
      AreaName: city.name,
      Title,
      TitleDes,
      SeData: { SeTitle: `玩转${name}`, SeDataList: areasOf(city).slice(0, 5) },
      ThData: { ThTitle: '发现好去处', ThDataList: subjectsOf(city.id) },
      FourthTitleList: labelsOf(city),
    },
    MediaList: banners.map((Url, SortNo) => ({ Url, MediaType: 1, SortNo })),
    LibArray: apps.split(' ').map((LibName, index) => {
      // Each word in apps must be a key of APPS, or this destructuring throws while the homes are
      // built. SortNo comes from the position in the text: for 成都, 美食 comes first and gets LibId 4
      // and SortNo 1.
      const [LibId, glyph] = APPS[LibName]!
      return { LibId, SortNo: index + 1, LibName, LibUrl: icon(glyph) }
    }),
  }
  // As const keeps the pair a tuple, the shape Object.fromEntries takes; the numeric id becomes a
  // text key there.
  return [city.id, config] as const
}

/** By city id. The other cities have no home. */
export const homes = state(() =>
  Object.fromEntries([
    home(
      '泸州',
      '醉美泸州',
      '两江环抱的酒城，山水都带三分香',
      [picture('mountain', 1001), picture('lake', 1008), picture('town', 1009), picture('waterfall', 1005)],
      '景区 酒店 美食 民宿 跟团游 汽车票 土特产 停车场 救助 物业 夜宵 研学游 全部',
    ),
    home(
      '成都',
      '烟火成都',
      '雪山下的公园城市，来了就不想走',
      [picture('city', 1023), picture('mountain', 1024)],
      '美食 景区 酒店 民宿 跟团游 汽车票 土特产 物业 停车场 救助',
    ),
    home(
      '宜宾',
      '竹韵宜宾',
      '万里长江从这里出发',
      [picture('town', 1022), picture('bamboo', 1021)],
      '景区 美食 酒店 汽车票 救助',
    ),
    home(
      '乐山',
      '山水乐山',
      '一城山色，满街好味',
      [picture('lake', 1026), picture('waterfall', 1025)],
      '景区 美食 民宿 跟团游 救助',
    ),
    home('重庆', '立体山城', '更多玩法正在路上', [], '景区 酒店 美食 汽车票 救助'),
  ]),
)
