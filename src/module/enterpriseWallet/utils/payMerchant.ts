import { Constant } from '@/common/constant/Constant'
import { orNone } from '@/common/http/outcome'
import { sendWeChatAuth } from '@/common/http/weChatAuth'
import { withLoading } from '@/common/navigation/loading'
import { openSheet } from '@/common/navigation/stack'
import type { Cashier } from '@/common/page/cashier'
import { pay2 } from '@/common/phone/WeChatUtils'
import { yuanToFen } from '@/common/utils/money'
import PayWayDialog from '@/common/widget/pay/PayWayDialog.vue'
import { payeeOf, type WalletCode } from '../model/walletCode'
import type { Deal, Settled } from './Deal'
import { CreateWeChatPay, QueryStaffWallet, walletLogin, type Payment } from './goHttp'
import { checkBalance, payFromWallet, tillFor } from './walletPayment'

/** The user pays the merchant that the code names, from a wallet of their own or in WeChat. */
export async function payMerchant(code: WalletCode): Promise<Deal | undefined> {
  const { DesOrganId, TempOrderId, OrganIdName } = code
  const login = walletLogin()
  if (!(await login.get())) return undefined
  let wallets = await QueryStaffWallet(login)
  const payee = payeeOf(code)
  /** It stays after a mistyped password, or the second try would take the money from another wallet. */
  let chosen = 0
  const till = tillFor(code)

  async function settle(yuan: string): Promise<Settled> {
    wallets ??= await withLoading('', () => orNone(QueryStaffWallet(login)))
    const own = wallets ?? []
    const payment = { login, DesOrganId, TempOrderId, PayAmount: yuanToFen(yuan)! }
    let inWeChat: Promise<boolean> | undefined
    // The sheet stays in use meanwhile: WeChat may never answer.
    const sheet = openSheet(PayWayDialog, {
      payee,
      amount: yuan.replace(/\.$/, ''),
      wallets: own,
      chosen,
      async onConfirm(way) {
        if (!(await till.mayPay())) return
        const isThrough =
          way === 'weChat'
            ? await (inWeChat = payInWeChat(payment, till, OrganIdName))
            : checkBalance(own[way]!, payment.PayAmount)
        if (isThrough) sheet.close(way)
      },
    })
    const way = await sheet
    // WeChat may report a payment when its sheet has been left. Only a bill doesn't stay for that.
    if (way === undefined) return code.kind === 'fixedCollection' && (await inWeChat) ? 'paid' : 'over'
    if (way === 'weChat') return 'paid'
    chosen = way
    return payFromWallet(own[way]!, payment, till)
  }

  return { payee, settle }
}

async function payInWeChat(payment: Payment, till: Cashier, productName?: string) {
  const openId = Constant.userInfo?.openId || (await sendWeChatAuth())?.openid
  const payReq = openId && (await CreateWeChatPay(payment, productName, openId))
  return payReq ? till.collectInWeChat(() => pay2(payReq)) : false
}
