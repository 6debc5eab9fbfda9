import { record, texts, type RecordOf } from '@/common/model/record'
import { hasCome, parseDate } from '@/common/utils/dates'

/** One run of one day. `FlightPriceId` is what an order names it by; `Price` is an adult's fare in fen. */
export const FlightInfo = record(
  texts('CanSellCount', 'BeginName', 'PostDate', 'PostTime', 'FlightPriceId', 'Price', 'DesSiteName'),
)
export type FlightInfo = RecordOf<typeof FlightInfo>

export const timeOf = ({ PostTime = '' }: FlightInfo) => PostTime.slice(0, 5)

export const hasLeft = (run: FlightInfo) => hasCome(parseDate(run.PostDate), timeOf(run))
