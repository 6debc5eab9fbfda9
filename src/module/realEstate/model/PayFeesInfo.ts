import { list, record, texts, type RecordOf } from '@/common/model/record'

const OrderdetailList = record(texts('FeeTypeName', 'Price'))

/** A house's bill with its fees. Prices are fen. */
export const PayFeesInfo = record({
  ...texts('Id', 'HouseId', 'Price', 'CreateTime', 'StatusName'),
  orderdetailList: list(OrderdetailList),
})
export type PayFeesInfo = RecordOf<typeof PayFeesInfo>
