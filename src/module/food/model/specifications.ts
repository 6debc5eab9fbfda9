import { listOrEmpty, record, texts, type RecordOf } from '@/common/model/record'

const Children = record(texts('ValueId', 'NameId', 'label', 'Id', 'IsCheck'))

/** A group of values, such as the sizes of a dish. */
export const FoodSpecificationInfo = record({
  ...texts('label', 'Id', 'IsSale', 'IsCheck'),
  children: listOrEmpty(Children),
})
export type FoodSpecificationInfo = RecordOf<typeof FoodSpecificationInfo>

/** What can be ordered: one value of each group, their ids joined by ":" in `Properties`. */
export const FoodSperificationCount = record({
  ...texts('Id', 'OrganId', 'ProductId', 'Properties', 'Price', 'ReferPrice', 'StockCount', 'Weight'),
  ...texts('PropertiesName', 'ProductName'),
})
export type FoodSperificationCount = RecordOf<typeof FoodSperificationCount>

export const valuesOf = (row?: FoodSperificationCount) => row?.Properties?.split(':') ?? []
