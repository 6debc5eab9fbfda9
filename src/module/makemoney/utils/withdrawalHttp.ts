/*
 * Requests around a user's payout: the list of bank cards, the choice of the default card, the
 * application for cash and the list of past applications. The two calls that change something set
 * `needsUser`, and the cash application goes through `write`, which also gets a text for an
 * unknown outcome. Lists are read into the models by `getList`.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { operator, token, userId } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { CHECK_THE_RECORDS, write } from '@/common/http/write'
import { BankInfo, WithdrawalRecordInfo } from '../model/withdrawals'

/**
 * One page of 1000 rows stands for the whole list, so a card beyond that would not show.
 */
export const SelectBankInfo = () =>
  request({
    path: 'BankInfo/Select',
    body: { token: token(), UserId: userId(), page: '1', rows: '1000' },
    refused: [],
    read: getList(BankInfo),
  })

/** Makes the card the default one. */
export const UpdateBankInfo = ({ Id, BankName, CardNo }: BankInfo) =>
  request({
    path: 'BankInfo/Update',
    body: { token: token(), data: { Id, BankName, CardNo, IsDefault: 1 } },
    needsUser: true,
    toast: 'never',
  })

/** `cashMoney` is yuan. */
export const ApplayCash = (bankId: string | undefined, cashMoney: string) =>
  write({
    path: 'UserPot/ApplayCash',
    body: { ...operator(), token: token(), bankId, cashMoney, userId: userId() },
    needsUser: true,
    loading: '正在提交数据...',
    toast: 'always',
    unknown: CHECK_THE_RECORDS,
    changes: 'rewards',
  })

export function getWithdrawals(page: number, rows: number) {
  // The login password goes out under two names, `loginUserPass` and `operatePassword`. `rest` is
  // spread last, so a field of the same name in it would win.
  const { loginUserID, loginUserPass, operateUserID, ...rest } = operator()
  const login = { loginUserID, loginUserPass, operateUserID, operatePassword: loginUserPass, ...rest }
  const filters = {
    Id: '',
    CashState: '',
    CreateTimeFrom: '',
    CreateTimeTo: '',
    OperId: '',
    OperTimeFrom: '',
    OperTimeTo: '',
  }
  return request({
    path: 'PotCashOutApply/Select',
    body: { ...login, UserId: userId(), token: token(), ...filters, page, rows },
    read: getList(WithdrawalRecordInfo),
  })
}
