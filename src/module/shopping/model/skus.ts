import { getDouble } from '@/common/utils/numbers'
import type { RtnDataList } from './SellStyle'
import type { StyleCount } from './StyleCount'

/** What a product can be had as. */
export interface Range {
  groups: RtnDataList[]
  skus: StyleCount[]
  /** Why nothing can be chosen, if so. */
  note?: string
}

const isInStock = ({ store_count }: StyleCount) => getDouble(store_count) > 0

export function stockNote(skus: StyleCount[] | undefined) {
  if (!skus) return '请求失败'
  return skus.some(isInStock) ? undefined : '暂时无货'
}

/** The marked value of each group, and how many pieces. */
export interface Choice {
  marks: (string | undefined)[]
  quantity: number
}

type Holds = (sku: StyleCount, id: string) => boolean

const holdsAnywhere: Holds = ({ properties = '' }, id) => properties.includes(id)

/** 1 is not in "12,34". */
const holdsWhole: Holds = ({ properties = '' }, id) =>
  new RegExp(`(^|[^a-z\\d])${id.replace(/\W/g, '\\$&')}($|[^a-z\\d])`, 'i').test(properties)

/** Answers the search for the first SKU in stock that has all the given values. */
export function skuFinder({ groups, skus }: Range) {
  const keepsIdsApart = (sku: StyleCount) =>
    groups.every(({ children }) => children.some(({ id }) => id && holdsWhole(sku, id)))
  const holds = skus.some(keepsIdsApart) ? holdsWhole : holdsAnywhere
  const inStock = skus.filter(isInStock)
  return (ids: string[]) => inStock.find((sku) => ids.every((id) => holds(sku, id)))
}

/** None until every group has its mark. */
export function matchedSku(range: Range, marks: Choice['marks']) {
  const ids = marks.filter((mark) => mark !== undefined)
  return ids.length && ids.length === range.groups.length ? skuFinder(range)(ids) : undefined
}

export const nameOfMarks = ({ groups }: Range, marks: Choice['marks']) =>
  groups.map(({ children }, group) => children.find(({ id }) => id === marks[group])?.label).join(' ')
