/** A province, city or county. `letter` is the initial of its name in pinyin. */
export interface Area {
  /**
   * The three levels do not overlap in this table: provinces end at 27, cities run from 35 to 328,
   * and county ids start at 3501.
   */
  id: number
  name: string
  letter: string
  /**
   * On a province these are its cities, on a city its counties. The key is absent where a row
   * names no counties, as for 东莞市 and 中山市.
   */
  children?: Area[]
}

/**
 * A city carries its province's id, so it can be traced back once it stands in the flat `cities`
 * list. Its coordinates let it be passed to `metresBetween` like a place.
 */
export interface City extends Area {
  provinceId: number
  latitude: number
  longitude: number
}

/**
 * Narrows the optional children to a required list of cities, which lets `cities` flatten the
 * provinces without checking for a missing list.
 */
interface Province extends Area {
  children: City[]
}

/**
 * Counties come as one string parted by single spaces, each name behind its own initial. A doubled
 * space would yield a county with an empty name.
 */
type CityRow = [id: number, name: string, latitude: number, longitude: number, counties?: string]

/** Names are written behind their initial: 'L泸州市'. */
const area = (id: number, name: string): Area => ({ id, name: name.slice(1), letter: name.charAt(0) })

/**
 * County ids are the city's id times 100 plus a position from 1, so 江阳区, first in city 272, gets
 * 27201 and 古蔺县, seventh, gets 27207. A county inserted in the middle shifts the ids behind it.
 * Without counties the spread adds nothing, and the city has no `children` key.
 */
const province = (provinceId: number, name: string, rows: CityRow[]): Province => ({
  ...area(provinceId, name),
  children: rows.map(([id, name, latitude, longitude, counties]) => ({
    ...area(id, name),
    provinceId,
    latitude,
    longitude,
    ...(counties && { children: counties.split(' ').map((county, index) => area(id * 100 + index + 1, county)) }),
  })),
})

/**
 * The initial is typed by hand and cut off without a check: a name written without it would lose
 * its own first character. City ids are referred to by number elsewhere, such as 269, 272, 278 and
 * 281 for the listings, and those listings also repeat the county names, so renaming or removing
 * either must be matched there.
 */
export const provinces: Province[] = [
  province(1, 'B北京市', [[35, 'B北京市', 39.904, 116.407, 'D东城区 X西城区 C朝阳区 H海淀区']]),
  province(2, 'T天津市', [[36, 'T天津市', 39.085, 117.199, 'H和平区 N南开区 B滨海新区']]),
  province(5, 'N内蒙古自治区', [
    [59, 'H呼和浩特市', 40.842, 111.749, 'X新城区 S赛罕区'],
    [64, 'E鄂尔多斯市', 39.608, 109.781, 'D东胜区 K康巴什区'],
  ]),
  province(9, 'S上海市', [[107, 'S上海市', 31.23, 121.474, 'H黄浦区 X徐汇区 J静安区 P浦东新区']]),
  province(10, 'J江苏省', [
    [108, 'N南京市', 32.06, 118.797, 'X玄武区 Q秦淮区 G鼓楼区'],
    [109, 'W无锡市', 31.491, 120.312, 'L梁溪区 B滨湖区 Y宜兴市'],
    [112, 'S苏州市', 31.299, 120.585, 'G姑苏区 W吴中区 K昆山市'],
  ]),
  province(11, 'Z浙江省', [
    [121, 'H杭州市', 30.274, 120.155, 'S上城区 X西湖区 Y余杭区'],
    [122, 'N宁波市', 29.868, 121.544, 'H海曙区 Y鄞州区'],
    [124, 'J嘉兴市', 30.746, 120.756, 'N南湖区 T桐乡市'],
  ]),
  province(12, 'A安徽省', [
    [132, 'H合肥市', 31.821, 117.227, 'L庐阳区 S蜀山区'],
    [139, 'A安庆市', 30.543, 117.064, 'Y迎江区 T桐城市'],
    [140, 'H黄山市', 29.715, 118.338, 'T屯溪区 Y黟县'],
  ]),
  province(13, 'F福建省', [
    [149, 'F福州市', 26.074, 119.296, 'G鼓楼区 T台江区'],
    [150, 'X厦门市', 24.48, 118.089, 'S思明区 J集美区'],
    [153, 'Q泉州市', 24.874, 118.676, 'L鲤城区 J晋江市'],
  ]),
  province(15, 'S山东省', [
    [169, 'J济南市', 36.651, 117.12, 'L历下区 H槐荫区'],
    [170, 'Q青岛市', 36.067, 120.383, 'S市南区 L崂山区'],
    [179, 'R日照市', 35.416, 119.527, 'D东港区 W五莲县'],
  ]),
  province(17, 'H湖北省', [
    [203, 'W武汉市', 30.593, 114.305, 'J江岸区 W武昌区 H洪山区'],
    [206, 'Y宜昌市', 30.692, 111.286, 'X西陵区 Z秭归县'],
  ]),
  province(19, 'G广东省', [
    [231, 'G广州市', 23.129, 113.264, 'Y越秀区 T天河区 P番禺区'],
    [233, 'S深圳市', 22.543, 114.058, 'F福田区 N南山区 L罗湖区'],
    [247, 'D东莞市', 23.021, 113.752],
    [248, 'Z中山市', 22.517, 113.393],
  ]),
  province(22, 'C重庆市', [[268, 'C重庆市', 29.563, 106.551, 'Y渝中区 N南岸区 J江津区 Y永川区 R荣昌区']]),
  province(23, 'S四川省', [
    [269, 'C成都市', 30.573, 104.067, 'J锦江区 Q青羊区 J金牛区 W武侯区 C成华区 D都江堰市 Q邛崃市'],
    [270, 'Z自贡市', 29.339, 104.778, 'Z自流井区 D大安区 R荣县 F富顺县'],
    [271, 'P攀枝花市', 26.582, 101.719, 'D东区 R仁和区 M米易县'],
    [272, 'L泸州市', 28.872, 105.442, 'J江阳区 N纳溪区 L龙马潭区 L泸县 H合江县 X叙永县 G古蔺县'],
    [273, 'D德阳市', 31.127, 104.398, 'J旌阳区 G广汉市 M绵竹市'],
    [274, 'M绵阳市', 31.468, 104.679, 'F涪城区 Y游仙区 J江油市'],
    [275, 'G广元市', 32.435, 105.844, 'L利州区 J剑阁县'],
    [276, 'S遂宁市', 30.533, 105.593, 'C船山区 D大英县'],
    [277, 'N内江市', 29.58, 105.058, 'S市中区 D东兴区 L隆昌市'],
    [278, 'L乐山市', 29.552, 103.766, 'S市中区 S沙湾区 Q犍为县 E峨眉山市'],
    [279, 'N南充市', 30.837, 106.111, 'S顺庆区 L阆中市'],
    [280, 'M眉山市', 30.075, 103.849, 'D东坡区 H洪雅县'],
    [281, 'Y宜宾市', 28.752, 104.643, 'C翠屏区 N南溪区 X叙州区 J江安县 C长宁县 X兴文县'],
    [282, 'G广安市', 30.456, 106.633, 'G广安区 H华蓥市'],
    [283, 'D达州市', 31.209, 107.468, 'T通川区 X宣汉县'],
    [284, 'Y雅安市', 30.01, 103.042, 'Y雨城区 M名山区'],
    [285, 'B巴中市', 31.868, 106.747, 'B巴州区 N南江县'],
    [286, 'Z资阳市', 30.129, 104.628, 'Y雁江区 A安岳县'],
    [287, 'A阿坝藏族羌族自治州', 31.899, 102.225, 'M马尔康市 W汶川县 J九寨沟县'],
    [288, 'G甘孜藏族自治州', 30.05, 101.962, 'K康定市 L泸定县 D稻城县'],
    [289, 'L凉山彝族自治州', 27.882, 102.267, 'X西昌市 Y盐源县'],
  ]),
  province(24, 'G贵州省', [
    [290, 'G贵阳市', 26.647, 106.63, 'N南明区 Y云岩区 H花溪区'],
    [292, 'Z遵义市', 27.726, 106.927, 'H红花岗区 C赤水市 R仁怀市'],
  ]),
  province(25, 'Y云南省', [
    [299, 'K昆明市', 24.88, 102.833, 'W五华区 P盘龙区 G官渡区'],
    [304, 'L丽江市', 26.855, 100.228, 'G古城区 Y永胜县'],
  ]),
  province(27, 'S陕西省', [
    [322, 'X西安市', 34.342, 108.94, 'B碑林区 Y雁塔区 L临潼区'],
    [328, 'H汉中市', 33.068, 107.024, 'H汉台区 Y洋县'],
  ]),
]

/**
 * Holds the same objects as the provinces' `children`, not copies, so a change to one shows in
 * both.
 */
export const cities: City[] = provinces.flatMap((province) => province.children)

/** Finds a city with or without the ending of its name: '泸州市' and '泸州' alike. */
export const cityNamed = (name: string): City | undefined =>
  cities.find((city) => city.name === name || city.name === `${name}市`)
