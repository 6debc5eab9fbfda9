import { userId } from '@/common/http/fields'
import { outcomeOf } from '@/common/http/outcome'
import { openSheet } from '@/common/navigation/stack'
import { cashier, type Cashier } from '@/common/page/cashier'
import { passes } from '@/common/utils/form'
import { generateMd5 } from '@/common/utils/generateMd5'
import PayPasswordDialog from '@/common/widget/pay/PayPasswordDialog.vue'
import { covers, type WalletItem } from '../model/WalletItem'
import type { Settled } from './Deal'
import { OnlinePayMoney, type Payment } from './goHttp'

export const checkBalance = (wallet: WalletItem, fen: number) => passes([covers(wallet, fen), '用户余额不足!'])

type Parties = Pick<Payment, 'TempOrderId' | 'ManagerId' | 'DesOrganId'>

/** A customer's doubt is not the next one's, who pays the same organisation. A code's own order is paid only once. */
export const tillFor = ({ TempOrderId, ManagerId = userId(), DesOrganId }: Parties) =>
  cashier(TempOrderId ? undefined : `${ManagerId} ${DesOrganId}`)

const SETTLED = { done: 'paid', refused: 'again', unknown: 'over' } as const

/** Asks for the pay password, unless a one-time one stands in for it. */
export async function payFromWallet(wallet: WalletItem, payment: Payment, till: Cashier): Promise<Settled> {
  const suffices = () => checkBalance(wallet, payment.PayAmount)
  // A customer types it on the phone of the merchant.
  const title = payment.ManagerId ? '请顾客输入支付密码' : '请输入支付密码'
  const PassWord = payment.TempPassWord ? '' : await askPayPassword(title, suffices)
  if (PassWord === undefined || !suffices()) return 'again'
  const outcome = await outcomeOf(OnlinePayMoney({ ...payment, WalletId: wallet.Id, PassWord }))
  if (outcome === 'done') till.forget()
  if (outcome === 'unknown') till.keep('上一笔付款可能已成功，请先核对明细')
  return SETTLED[outcome]
}

/** The digits go with the sheet; only their digest leaves it. */
function askPayPassword(title: string, mayGoOn: () => boolean) {
  const sheet = openSheet(PayPasswordDialog, {
    title,
    onDone(digits) {
      if (mayGoOn()) sheet.close(generateMd5(digits))
    },
  })
  return sheet
}
