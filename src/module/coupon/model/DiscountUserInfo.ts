import { integer, record, texts, type RecordOf } from '@/common/model/record'
import { cardData } from './cardData'

/** A coupon that the user has taken; `DiscountId` names the offer. `UseMoney` is fen. */
export const DiscountUserInfo = record({
  ...texts('TradeId', 'Id', 'DiscountId', 'UserId', 'IsUse', 'CreateTime', 'IsUseName', 'DiscountName'),
  DiscountType: { read: (json: unknown) => integer.read(json) ?? 0 },
  ...texts('DiscountTypeName'),
  ...cardData,
  ...texts('toTime', 'OrderId', 'UseMoney', 'UseRandValue', 'UseRangeName', 'UseTime', 'fromTime'),
})
export type DiscountUserInfo = RecordOf<typeof DiscountUserInfo>
