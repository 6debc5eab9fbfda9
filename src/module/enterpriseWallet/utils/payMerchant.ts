import { Constant } from '@/common/constant/Constant'
import { sendWeChatAuth } from '@/common/http/weChatAuth'
import { openSheet } from '@/common/navigation/stack'
import { pay2 } from '@/common/phone/WeChatUtils'
import { yuanToFen } from '@/common/utils/money'
import { toast } from '@/common/utils/toast'
import PayWayDialog from '@/common/widget/pay/PayWayDialog.vue'
import { payeeOf, type WalletCode } from '../model/walletCode'
import type { Deal } from './Deal'
import { CreateWeChatPay, QueryStaffWallet, ZPWTokenLogin, type Payment } from './goHttp'
import { checkBalance, payFromWallet } from './walletPayment'

/** The user pays the merchant that the code names, from a wallet of their own or in WeChat. */
export async function payMerchant(code: WalletCode): Promise<Deal | undefined> {
  const { DesOrganId, TempOrderId, OrganIdName } = code
  const login = await ZPWTokenLogin()
  if (!login) return undefined
  const wallets = await QueryStaffWallet(login)
  if (!wallets && code.kind === 'dynamicCollection') return undefined
  const payee = payeeOf(code)
  /** It stays after a mistyped password, or the second try would take the money from another wallet. */
  let chosen = 0

  async function settle(yuan: string, onPaid: () => void) {
    const payment = { Token: login!.Token, DesOrganId, TempOrderId, PayAmount: yuanToFen(yuan)! }
    // The sheet stays in use meanwhile: WeChat may never answer.
    const sheet = openSheet(PayWayDialog, {
      payee,
      amount: yuan.replace(/\.$/, ''),
      wallets: wallets ?? [],
      chosen,
      async onConfirm(way) {
        if (way === 'weChat') return (await payInWeChat(payment, OrganIdName)) && onPaid()
        chosen = way
        if (checkBalance(wallets![chosen]!, payment.PayAmount)) sheet.close(true)
      },
    })
    return (await sheet) ? payFromWallet(wallets![chosen]!, payment, onPaid) : false
  }

  return { payee, settle }
}

async function payInWeChat(payment: Payment, productName?: string) {
  const openId = Constant.userInfo?.openId || (await sendWeChatAuth())?.openid
  const isPaid = openId && (await pay2(await CreateWeChatPay(payment, productName, openId)))
  if (isPaid) toast('支付成功')
  return isPaid
}
