/*
 * Lets a user choose a default bank card and withdraw earnings to a card. An application takes the
 * money out of `freeMoney` at once and waits as 待审核 until `audit` settles it, either by the
 * scheduled call or by a direct one. Applications are in yuan, while pots count fen.
 */
import { inTurn, past } from './earnings/past'
import { askerOf, own, potOf } from './earnings/pots'
import { later } from './kit/otherSide'
import { ok, paged, refuse, route } from './kit/route'
import { newId, state } from './kit/state'
import { dateTime } from './kit/time'
import { checkOperator, READY, userOf } from './kit/users'

export const bankCards = state(() => [
  { Id: '501', UserId: READY.id, BankName: '中国工商银行', CardNo: '6222020000000001234', IsDefault: 0 },
  { Id: '502', UserId: READY.id, BankName: '招商银行', CardNo: '6214830000005678', IsDefault: 1 },
  { Id: '503', UserId: READY.id, BankName: '泸州银行', CardNo: '6230850000009012', IsDefault: 0 },
])

/** The newest first; `CashMoney` is yuan. */
export const withdrawals = state(() =>
  past(10, 9, (index, CreateTime) => ({
    CashMoney: inTurn<number>(index, 100, 50, 200, 60, 45),
    CashStateName: index === 1 ? '已拒绝' : '已到账',
    CreateTime,
  })),
)

const cardOf = (userId: string, id: string) =>
  bankCards.find(({ Id, UserId }) => Id === id && UserId === userId) ?? refuse('银行卡不存在')

route('main/BankInfo/Select', ({ body }) => paged(own(bankCards, body, 'UserId'), body))

route('main/BankInfo/Update', ({ body }) => {
  const chosen = cardOf(userOf(body).profile.sm_ui_ID, body.data.Id)
  // Sets the chosen card to 1 and the user's others to 0 in one pass, so one default remains.
  for (const card of bankCards) if (card.UserId === chosen.UserId) card.IsDefault = Number(card === chosen)
  return ok()
})

route('main/UserPot/ApplayCash', ({ body }) => {
  checkOperator(body)
  const UserId = askerOf(body, 'userId')
  cardOf(UserId, body.bankId)
  // Accepts at most two decimals and at least 1 yuan: '12.5' passes, '12.345' and '0.99' do not.
  if (!/^\d+(\.\d\d?)?$/.test(body.cashMoney) || body.cashMoney < 1) refuse('提现金额有误')
  // Rounding is needed because 19.99 * 100 gives 1998.9999999999998 in floating point, not 1999.
  const fen = Math.round(body.cashMoney * 100)
  if (fen > potOf(UserId).freeMoney) refuse('可提现余额不足')

  // Taken now and not at the audit, so a second application cannot count on the same money.
  potOf(UserId).freeMoney -= fen
  const application = { Id: newId(), UserId, CashMoney: fen / 100, CashStateName: '待审核', CreateTime: dateTime() }
  withdrawals.unshift(application)
  later(() => audit(application, '已到账'), 10)
  return ok(null, '提现申请已提交')
})

export function audit(application: (typeof withdrawals)[number], verdict: '已到账' | '已拒绝') {
  // An application is settled once. Without this test, a second verdict would credit the pot
  // again.
  if (application.CashStateName !== '待审核') refuse('该申请已处理')
  application.CashStateName = verdict
  // Approval moves the amount to `CashedMoney`, and rejection returns it to `freeMoney`: 50.5 yuan
  // comes back as 5050 fen.
  potOf(application.UserId)[verdict === '已到账' ? 'CashedMoney' : 'freeMoney'] += Math.round(
    application.CashMoney * 100,
  )
}

route('main/PotCashOutApply/Select', ({ body }) => {
  checkOperator(body)
  return paged(own(withdrawals, body, 'UserId'), body)
})
