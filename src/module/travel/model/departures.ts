import { record, texts, type RecordOf } from '@/common/model/record'
import { format, today } from '@/common/utils/dates'
import { toNumber } from '@/common/utils/numbers'

/** One departure: its day, and the prices in fen of an adult and a child. */
export const ProductPriceInfo = record(texts('Id', 'ts_pp_Date', 'ts_pp_Price', 'ts_pp_ChildPrice'))
export type ProductPriceInfo = RecordOf<typeof ProductPriceInfo>

/** The free places of one departure. */
export const FreeSeatInfo = record(texts('fullNo', 'childNo'))

export const dayOf = ({ ts_pp_Date = '' }: ProductPriceInfo) => ts_pp_Date.slice(0, 10)

export const isBookable = (departure: ProductPriceInfo) =>
  /^\d{4}-\d\d-\d\d$/.test(dayOf(departure)) && dayOf(departure) >= format(today())

/** In fen. A price that cannot be read shows as 0, but makes nothing free: the payment screen knows the amount. */
export function billOf({ ts_pp_Price, ts_pp_ChildPrice }: ProductPriceInfo, adults: number, children: number) {
  const [adult, child] = [toNumber(ts_pp_Price), toNumber(ts_pp_ChildPrice)]
  return {
    adult: adult ?? 0,
    child: child ?? 0,
    total: adults * (adult ?? 0) + children * (child ?? 0),
    isFree: (!adults || adult === 0) && (!children || child === 0),
  }
}
