/*
 * Describes how an offered coupon is read from JSON; its terms come from cardData, which the
 * coupons that users hold share, so the same code can price both kinds.
 */
import { list, record, text, texts, type RecordOf } from '@/common/model/record'
import { cardData } from './cardData'

/** A coupon that a listing offers. */
export const DiscountInfo = record({
  ...texts('DiscountTypeName', 'Id', 'TradeId', 'Name', 'DiscountType', 'ExpireType', 'FromTime', 'ToTime'),
  ...texts('RejectDiscount', 'RejectActivity', 'UseRange', 'UseRandValue', 'IsOpen', 'Platform', 'CreateTime'),
  ...texts('Remark', 'ExpireTypeName', 'UseRangeName', 'IsOpenName'),
  PlatformList: list(record(texts('Text', 'Value'))),
  valueData: list(text),
  ...cardData,
})
export type DiscountInfo = RecordOf<typeof DiscountInfo>
