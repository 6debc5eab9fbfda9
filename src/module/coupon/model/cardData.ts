import { plainText, record } from '@/common/model/record'

/** A coupon states its terms in the one record of its kind. Unlike prices, these amounts are yuan. */
export const cardData = {
  /** For each whole `OverMoney` of the total `MinusMoney` off, at most `MostMinusMoney`. */
  ReduceCardData: record({ MinusMoney: plainText, MostMinusMoney: plainText, OverMoney: plainText }),
  MoneyCardData: record({ MinusMoney: plainText }),
  /** From a total of `SmallestCost` on, the share `FeeMoney` of it is paid. */
  SaleCardData: record({ SmallestCost: plainText, FeeMoney: plainText }),
}
