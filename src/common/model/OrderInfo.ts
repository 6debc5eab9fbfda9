/*
 * Declares how an order and its nested parts are read from JSON and written back. Each part has
 * its own record, declared above `OrderInfo` because that table uses the constants at once. A part
 * that is absent or of the wrong kind stays undefined and is left out on writing, whereas an
 * absent text is written as null.
 */
import { list, plainText, record, texts, type RecordOf } from './record'

/** One line of an order: a ticket, seat, room or fee. */
export const OrderDetailList = record({
  ...texts('Id', 'OrderId', 'OrderNo', 'SystemType', 'SystemChildType', 'ChildOrderId', 'TypeId', 'TypeName'),
  ...texts('UseDate', 'UseDateTo', 'HourRuleId', 'RoomId', 'TypeCount'),
  Price: plainText,
  TickType: plainText,
  ...texts('GoodStyleId', 'GetState', 'OrderState', 'ProfitState', 'UserId', 'TickGetNo', 'TickTypeName'),
  ...texts('PayStatus', 'PayWay', 'PayTime', 'CertNo', 'Name', 'Telephone', 'LineName', 'GetTime'),
  ...texts('DepatureTime', 'FromSiteName', 'ReachSiteName', 'UseState'),
})
/**
 * `Price` and `TickType` are required strings that may hold the text "null"; the other fields may
 * be undefined.
 */
export type OrderDetailList = RecordOf<typeof OrderDetailList>

/**
 * One person, despite the name: `OrderInfo` wraps this in `list`, which drops entries that are not
 * objects.
 */
export const TourPersonList = record(texts('CertNo', 'Name', 'Telephone'))
export type TourPersonList = RecordOf<typeof TourPersonList>

/** The merchant. `OpenTime` is the latest time of day for a hotel's self check-in. */
export const TradeInfo_ = record({
  ...texts('sm_ai_Address', 'sm_ai_Provice', 'sm_ai_City', 'sm_ai_County', 'sm_ai_Telephone', 'sm_ai_CompanyName'),
  ...texts('ProviceName', 'CityName', 'CountyName', 'OrganIdSass', 'OpenTime', 'OpenRefund', 'Latitude', 'Longitude'),
})
export type TradeInfo_ = RecordOf<typeof TradeInfo_>

/**
 * `OrderInfo` takes this by shorthand, so the constant's name is also the JSON key: renaming it
 * alone would leave the discount undefined.
 */
const DiscountData = record({
  ...texts('Id', 'TradeId', 'Name', 'DiscountType', 'ExpireType', 'FromTime', 'ToTime', 'RejectDiscount'),
  ...texts('RejectActivity', 'UseRange', 'UseRandValue', 'IsOpen', 'Platform', 'CreateTime', 'Remark'),
  ...texts('UseMoney', 'DiscountTypeName'),
})

/** An order of any business. Amounts are fen; `oi_SellMoney` is what is charged. */
export const OrderInfo = record({
  ...texts('Row'),
  oi_ID: plainText,
  ...texts('out_order_id', 'StoreFrontId', 'oi_UserInfoID', 'oi_AgentInfoID'),
  oi_OrderID: plainText,
  ...texts('oi_OrderName'),
  oi_SellMoney: plainText,
  isBook: plainText,
  ...texts('discount_id'),
  sum_price: plainText,
  ...texts('oi_UseTime', 'oi_OutStatus', 'oi_IsDelete', 'oi_OrderTypeID', 'oi_OrderStatus', 'oi_IsBalance'),
  ...texts('oi_MakeBillState', 'income_state', 'oper_id', 'oi_Cashier', 'oi_FailedReason', 'CheckCode'),
  ...texts('PartnerType', 'IsCancellation', 'UserChose', 'deposit', 'oi_commentState', 'oi_useState'),
  ...texts('oi_GetGoodType', 'oi_Number', 'pay_time', 'pay_way', 'pay_wayName', 'PayWayName', 'evidence_code'),
  ...texts('oi_CreateTime', 'name', 'telephone', 'buyer_card_type', 'buyer_card_no', 'pre_reach_date'),
  ...texts('pre_leave_date', 'roomtype_json', 'oi_OrderTypeIDName', 'oi_OutStatusName', 'oi_OrderStatusName'),
  ...texts('FromAddress', 'RecieveAddress', 'PostCode', 'AddressId', 'ExpressId', 'ExpressNo', 'reachTime'),
  tradeInfo: TradeInfo_,
  DiscountData,
  OrderDetailList: list(OrderDetailList),
  TourPersonList: list(TourPersonList),
})
/**
 * Only the `plainText` fields are required here. An absent amount is therefore the truthy text
 * "null", and a test for undefined does not catch it.
 */
export type OrderInfo = RecordOf<typeof OrderInfo>
