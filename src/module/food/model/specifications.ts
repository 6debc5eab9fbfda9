import { listOrEmpty, record, texts, type RecordOf } from '@/common/model/record'
import { toNumber } from '@/common/utils/numbers'

const Children = record(texts('ValueId', 'label'))

/** A group of values, such as the sizes of a dish. */
export const FoodSpecificationInfo = record({ ...texts('label'), children: listOrEmpty(Children) })
export type FoodSpecificationInfo = RecordOf<typeof FoodSpecificationInfo>

/** What can be ordered: one value of each group, their ids joined by ":" in `Properties`. */
export const FoodSperificationCount = record(texts('Id', 'Properties', 'PropertiesName', 'Price'))
export type FoodSperificationCount = RecordOf<typeof FoodSperificationCount>

export const valuesOf = (row?: FoodSperificationCount) => row?.Properties?.split(':') ?? []

/** Whether it has a price, and each of its values can be marked in its group. */
export const isWithin = (groups: FoodSpecificationInfo[]) => (row: FoodSperificationCount) =>
  toNumber(row.Price) !== undefined &&
  Boolean(row.Properties) &&
  valuesOf(row).every((id, place) => groups[place]?.children.some(({ ValueId }) => ValueId === id))
