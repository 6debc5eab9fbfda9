/*
 * Models bank cards and withdrawals, and makes the label of a card.
 */
import { record, texts, type RecordOf } from '@/common/model/record'

export const BankInfo = record(texts('Id', 'BankName', 'CardNo', 'IsDefault'))
export type BankInfo = RecordOf<typeof BankInfo>

/**
 * Shows the first and last three characters: 123456 becomes 123***456. Below six characters the
 * pattern doesn't match and the number stays as it is.
 */
export const cardLabel = ({ BankName = '', CardNo = '' }: BankInfo) =>
  `${BankName}(${CardNo.replace(/^(.{3}).*(.{3})$/, '$1***$2')})`

/** `CashMoney` is yuan. */
export const WithdrawalRecordInfo = record(texts('Id', 'CashMoney', 'CreateTime', 'CashStateName'))
