import { record, texts, type RecordOf } from '@/common/model/record'

/** The rewards that can be withdrawn, have been, and are not settled yet; all in fen. */
export const MoneyInfo = record(texts('freeMoney', 'CashedMoney', 'NoMakeMoney'))
export type MoneyInfo = RecordOf<typeof MoneyInfo>

/** What one order has earned. `IncomeMoney` is yuan, `FeeRate` a fraction. */
export const EarningsInfo = record(texts('Id', 'OrderId', 'OrderName', 'IncomeMoney', 'CreateTime', 'FeeRate', 'IsOut'))
export type EarningsInfo = RecordOf<typeof EarningsInfo>

export const isCleared = ({ IsOut }: EarningsInfo) => IsOut !== '0'

/** Someone whom the user has referred. */
export const GeneralizeInfo = record(texts('sm_ii_ID', 'sm_ii_UserBeID', 'SpreadName', 'sm_ii_CreateTime', 'PassState'))
