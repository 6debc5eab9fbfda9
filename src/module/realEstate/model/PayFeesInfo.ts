import { list, record, texts, type RecordOf } from '@/common/model/record'

const OrderdetailList = record({
  ...texts('Id', 'OrganId', 'OrderId', 'FeeType', 'Status', 'CreateTime', 'MeterRecordId'),
  ...texts('LastNumber', 'ThisNumber', 'Count', 'Price', 'EquipInfoId', 'FeeTypeName'),
})

/** A house's bill with its fees. Prices are fen. */
export const PayFeesInfo = record({
  ...texts('Row', 'Id', 'OrderCode', 'OrganId', 'Price', 'PayPrice', 'PayType', 'Status', 'CreateTime'),
  ...texts('ManagerId', 'HouseId', 'ThrOrderCode', 'StatusName'),
  orderdetailList: list(OrderdetailList),
})
export type PayFeesInfo = RecordOf<typeof PayFeesInfo>
