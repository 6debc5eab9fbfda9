/*
 * Builds the mall's catalogue: products joins the region's goods with the umbrella shop's wares,
 * groupsOf gives a product's options, and skus multiplies these into variants that can be bought.
 * Options are worked out from price, shop and name, so a renamed product may get other ones. A
 * variant refers to its product object and, through shopOf, leads to its shop.
 */
import { state } from '../kit/state'
import { picture } from '../pictures'
import { farmShops, goods } from '../region/places'

const UMBRELLA_SHOP = 4004

const CRAFTS: [name: string, title: string, fen: number][] = [
  ['油纸伞书签', '到店纪念 免费领取', 0],
  ['满穿油纸伞', '五色丝线满穿 非遗传承人手作', 36800],
  ['石印牡丹伞', '百年石印工艺 防雨防晒', 19800],
  ['素面桐油伞', '楠竹伞骨 日常雨具', 9900],
  ['婚庆红伞', '龙凤呈祥 出阁礼伞', 22800],
  ['儿童彩绘伞', '白坯伞配六色颜料 亲子手作', 2990],
  ['汉服舞蹈伞', '轻骨绸面 舞台与旅拍', 6800],
  ['山水题字伞', '画师手绘 可题四字', 26800],
  ['油纸伞吊灯', '餐厅民宿装饰 含暖光灯座', 18800],
  ['竹编伞套', '手编慈竹 可斜挎', 4500],
]

/** The mall sells the region's wares, and one shop has more than a page of them. Prices are in fen. */
export const products = [
  ...goods,
  ...CRAFTS.map(([name, title, price], index) => {
    const id = 7101 + index
    const pictures = [id, id + 31].map((seed) => picture('goods', `umbrella${seed}`))
    return { id, shopId: UMBRELLA_SHOP, name, title, price, pictures }
  }),
]
export type Product = (typeof products)[number]

export const shopOf = ({ shopId }: Product) => farmShops.find(({ id }) => id === shopId)!

/** `extra` is what the value adds to the price. */
type Value = { id: number; label: string; extra: number }
const group = (label: string, ...values: [id: number, label: string, extra?: number][]) => ({
  label,
  children: values.map(([id, label, extra = 0]): Value => ({ id, label, extra })),
})

export function groupsOf({ name, shopId, price }: Product) {
  if (!price) return [group('款式', [41, '梅花'], [42, '翠竹'])]
  // The name must end in 伞: 竹编伞套 contains it too, yet gets the packaging options.
  if (shopId === UMBRELLA_SHOP && name.endsWith('伞'))
    return [
      group('颜色', [12, '黛蓝', 1000], [1, '朱红'], [7, '杏黄']),
      group('尺寸', [34, '标准'], [35, '加大', 3000]),
    ]
  return [group('包装', [51, '简装'], [52, '礼盒装', 1500])]
}

/**
 * Yellow (7) in the large size (35), in the form of properties: the colour's id first, then the
 * size's.
 */
const SOLD_OUT = '7,35'

/** Every combination of every product. */
export const skus = state(() =>
  products.flatMap((product) =>
    groupsOf(product)
      .reduce<Value[][]>((all, { children }) => all.flatMap((some) => children.map((value) => [...some, value])), [[]])
      .map((values, index) => {
        const properties = values.map(({ id }) => id).join(',')
        // For product 7102 the last of six variants, '7,35', gets id 710205, price 36800 + 0 +
        // 3000 = 39800 and stock 0. Ids stay distinct while a product has at most 100 variants.
        return {
          id: product.id * 100 + index,
          product,
          properties,
          style: values.map(({ label }) => label).join(' '),
          price: values.reduce((sum, { extra }) => sum + extra, product.price),
          stock: properties === SOLD_OUT ? 0 : 60,
        }
      }),
  ),
)
export type Sku = (typeof skus)[number]
