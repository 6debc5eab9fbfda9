import { plainText, plainTexts, record, text, type RecordOf } from '@/common/model/record'

/** A ticket type; `SalesPrice` is fen. An order sends it back with exactly these keys, in this order. */
export const TmTourSiteTicketTypeMX = record({
  Id: plainText,
  Name: text,
  ...plainTexts('CardType', 'OrderId', 'DataType', 'PrintModelId', 'SalesPrice', 'DayUseCount', 'CanUseDay'),
  ...plainTexts('ChildrenNumber', 'BookingDays'),
})
export type TmTourSiteTicketTypeMX = RecordOf<typeof TmTourSiteTicketTypeMX>
