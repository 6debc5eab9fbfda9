import { listOrEmpty, record, text, texts, type RecordOf } from '@/common/model/record'

/** One portion of one dish. `Price` is fen. */
export const foodInfo = record({
  ...texts('Id', 'OrganId', 'OrderId', 'StoreFrontProductId', 'OrderRoomTableId', 'Name', 'Price', 'SFPBookMoney'),
  ...texts('OrderType', 'PrintCount', 'DishOutState', 'IsToBackKitchen', 'IsReturn', 'IsDelete'),
})
export type foodInfo = RecordOf<typeof foodInfo>

/** All unsent portions of one dish. */
const ListUnToBackKitchenGroup = record({
  ...texts('Name', 'Price', 'Id'),
  Images: listOrEmpty(text),
  Count: text,
})

/** A catering order as the food service keeps it; `OrderNumber` is the `out_order_id` of its `OrderInfo`. */
export const OrderFoodInfo = record({
  ...texts('Id', 'OrganId', 'OrderNumber', 'Password', 'OrderType', 'OrderType2', 'ReceiptStatus', 'ReceiptTime'),
  ...texts('ConfirmOrder', 'OrderTime', 'UseTime', 'UseDate', 'OrderingTimeSlot', 'Name', 'Phone', 'DinersNumber'),
  ...texts('RoomTableNumber', 'AlreadyRoomTableNumber', 'PaiState', 'SumPrice', 'SumBookMoney', 'WebMoney'),
  ...texts('SumLowestMoney', 'ActualBookMoney', 'BookMoneyPayWay', 'BookMoneyTime', 'PrepaidUserId'),
  ...texts('SettleAccounts', 'ActualSettlement', 'IsSettle', 'SettlePayWay', 'SettleTime', 'SettleUserId'),
  ...texts('IsArrive', 'ArriveTime', 'IsCancel', 'CancelTime', 'Status', 'EquipmentId', 'Remark'),
  listAll: listOrEmpty(foodInfo),
  /** Chosen, and not yet sent to the kitchen. */
  listUnToBackKitchen: listOrEmpty(foodInfo),
  listUnToBackKitchenGroup: listOrEmpty(ListUnToBackKitchenGroup),
  /** In the kitchen. */
  listPrinted: listOrEmpty(foodInfo),
  /** Served. */
  listDishOut: listOrEmpty(foodInfo),
})
export type OrderFoodInfo = RecordOf<typeof OrderFoodInfo>
