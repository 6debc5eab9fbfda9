import { outcomeOf } from '@/common/http/write'
import { openSheet } from '@/common/navigation/stack'
import { passes } from '@/common/utils/form'
import { generateMd5 } from '@/common/utils/generateMd5'
import PayPasswordDialog from '@/common/widget/pay/PayPasswordDialog.vue'
import { covers, type WalletItem } from '../model/WalletItem'
import { OnlinePayMoney, type Payment } from './goHttp'

export const checkBalance = (wallet: WalletItem, fen: number) => passes([covers(wallet, fen), '用户余额不足!'])

/** Asks for the pay password, unless a one-time one stands in for it. Answers true when nothing has been paid for sure. */
export async function payFromWallet(wallet: WalletItem, payment: Payment, onPaid: () => void) {
  const suffices = () => checkBalance(wallet, payment.PayAmount)
  const PassWord = payment.TempPassWord ? '' : await askPayPassword(suffices)
  if (PassWord === undefined || !suffices()) return true

  const outcome = await outcomeOf(OnlinePayMoney({ ...payment, WalletId: wallet.Id, PassWord }))
  if (outcome === 'done') onPaid()
  return outcome === 'refused'
}

/** The digits go with the sheet; only their digest leaves it. */
function askPayPassword(mayGoOn: () => boolean) {
  const sheet = openSheet(PayPasswordDialog, {
    onDone(digits) {
      if (mayGoOn()) sheet.close(generateMd5(digits))
    },
  })
  return sheet
}
