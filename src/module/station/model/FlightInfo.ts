import { record, texts, type RecordOf } from '@/common/model/record'

/** One run of one day. `FlightPriceId` is what an order names it by; `Price` is an adult's fare in fen. */
export const FlightInfo = record(
  texts('CanSellCount', 'BeginName', 'PostDate', 'PostTime', 'FlightPriceId', 'Price', 'DesSiteName'),
)
export type FlightInfo = RecordOf<typeof FlightInfo>

export const timeOf = ({ PostTime = '' }: FlightInfo) => PostTime.slice(0, 5)
