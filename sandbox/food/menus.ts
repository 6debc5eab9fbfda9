/*
 * Generates a menu for each restaurant and prices the one dish that is sold in sizes and tastes. A
 * menu is three signature dishes, chosen by the subject of the restaurant's first picture,
 * followed by the dishes found everywhere. The menus are built once into shared state and looked
 * up by restaurant id. The specifications are not stored but worked out from a dish on request.
 */
import { refuse } from '../kit/route'
import { state } from '../kit/state'
import { picture } from '../pictures'
import { restaurants } from '../region/places'

/** `Price` is fen. `Properties` holds one value id of each group. */
interface Specifications {
  groups: { Id: number; label: string; children: { ValueId: number; label: string }[] }[]
  rows: { Id: number; Properties: string; PropertiesName: string; Price: number }[]
}

interface Dish {
  Id: number
  fd_sfp_ID: number
  FoodTypeName: string
  fd_sfp_Name: string
  Name: string
  /**
   * Missing for a dish sold at the market price, such as the wild river fish.
   */
  fd_sfp_Price?: number
  UnitName: string
  ProductImage: string
  IsProductSku: number
}

type Row = [category: string, name: string, fen: number | undefined, subject: string, unit?: string]

/**
 * The keys are matched against the name of a restaurant's first picture. A restaurant whose
 * picture contains none of them would make `dishesAt` fail while the menus are being built.
 */
const SIGNATURES: Record<string, [name: string, fen: number][]> = {
  fish: [
    ['招牌江团', 12800],
    ['酸菜黄辣丁', 6800],
    ['豆瓣岩鲤', 9800],
  ],
  chicken: [
    ['古蔺麻辣鸡', 5800],
    ['柴火土鸡', 10800],
    ['宫保鸡丁', 2850],
  ],
  hotpot: [
    ['牛油九宫格', 4800],
    ['鲜毛肚', 3800],
    ['麻辣牛肉', 3230],
  ],
  tofu: [
    ['荤豆花', 3800],
    ['合江豆花饭', 1000],
    ['家常豆腐', 1800],
  ],
  noodles: [
    ['豆汤面', 900],
    ['宜宾燃面', 1000],
    ['红烧牛肉面', 1600],
  ],
  dumplings: [
    ['鲜笋蒸饺', 1800],
    ['竹荪三鲜包', 2200],
    ['玉兰片烧卖', 2000],
  ],
}

/**
 * A dish's id includes its position, so inserting a row here shifts the ids of those after it.
 */
const EVERYWHERE: Row[] = [
  ['招牌菜', '炭火烤鱼', 6800, 'fish'],
  ['招牌菜', '时价野生河鲜', undefined, 'fish', '斤'],
  ['热菜', '麻婆豆腐', 1610, 'tofu'],
  ['热菜', '回锅肉', 2850, 'chicken'],
  ['热菜', '毛血旺', 4200, 'hotpot'],
  ['热菜', '青花椒水煮乌鱼片（配手工苕粉）', 5800, 'fish'],
  ['热菜', '辣子鸡', 3800, 'chicken'],
  ['热菜', '酸菜豆花', 1800, 'tofu'],
  ['凉菜', '口水鸡', 2600, 'chicken'],
  ['凉菜', '川北凉粉', 1280, 'tofu'],
  ['小吃主食', '泸州白糕', 1200, 'dumplings', '笼'],
  ['小吃主食', '猪儿粑', 1000, 'dumplings', '笼'],
  ['小吃主食', '担担面', 800, 'noodles', '碗'],
]

/**
 * Must equal the dish's name in the list above, for the name alone marks it as having
 * specifications.
 */
const IN_SPECIFICATIONS = '炭火烤鱼'
const SIZES = [
  { ValueId: 5, label: '小份' },
  { ValueId: 6, label: '大份' },
]
const TASTES = [
  { ValueId: 8, label: '香辣' },
  { ValueId: 9, label: '蒜香' },
  { ValueId: 10, label: '青花椒' },
]

/** The last taste comes in the large size only. */
export function specificationsOf({ Id, IsProductSku, fd_sfp_Price = 0 }: Dish): Specifications {
  if (!IsProductSku) return { groups: [], rows: [] }
  // `large` is the index of the size, 0 or 1, and serves as a number. The grilled fish at 6800 fen
  // gives two small rows at 6800 and three large ones at 8850. For dish 103 their ids are 1030,
  // 1031, 1033, 1034 and 1035, and the first has the properties '5:8'.
  const rows = SIZES.flatMap((size, large) =>
    TASTES.slice(0, large ? 3 : 2).map((taste, index) => ({
      Id: Id * 10 + large * 3 + index,
      Properties: `${size.ValueId}:${taste.ValueId}`,
      PropertiesName: `${size.label} ${taste.label}`,
      Price: fd_sfp_Price + large * 2050,
    })),
  )
  return {
    groups: [
      { Id: 1, label: '份量', children: SIZES },
      { Id: 2, label: '口味', children: TASTES },
    ],
    rows,
  }
}

export const aDish = (Id: number, [FoodTypeName, name, fd_sfp_Price, subject, UnitName = '份']: Row): Dish => ({
  Id,
  fd_sfp_ID: Id + 500_000,
  FoodTypeName,
  fd_sfp_Name: name,
  Name: name,
  fd_sfp_Price,
  UnitName,
  ProductImage: picture('dish', `${subject}${Id}`),
  IsProductSku: Number(name === IN_SPECIFICATIONS),
})

function dishesAt({ id, pictures }: (typeof restaurants)[number]) {
  const subject = Object.keys(SIGNATURES).find((subject) => pictures[0]!.includes(subject))!
  const own = SIGNATURES[subject]!.map(([name, fen]): Row => ['招牌菜', name, fen, subject])
  // Signatures take positions 0 to 2 and the shared dishes 3 to 15, so restaurant 1 has dishes 100
  // to 115. Beyond a hundred dishes the ids would run into the next restaurant's.
  return [...own, ...EVERYWHERE].map((row, index) => aDish(id * 100 + index, row))
}

/** By the restaurant's id. */
const menus = state((): Record<string, { dishes: Dish[] }> =>
  Object.fromEntries(restaurants.map((place) => [place.id, { dishes: dishesAt(place) }])),
)

/**
 * Returns the stored menu itself, and accepts the id as a number or a string.
 */
export const menuOf = (storeId: unknown) => menus[String(storeId)] ?? refuse('商家不存在')
