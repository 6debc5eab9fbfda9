import { Constant } from '@/common/constant/Constant'
import { orNone } from '@/common/http/outcome'
import { sendWeChatAuth } from '@/common/http/weChatAuth'
import { pause } from '@/common/navigation/flow'
import { withLoading } from '@/common/navigation/loading'
import { openSheet } from '@/common/navigation/stack'
import { onResume } from '@/common/phone/app'
import { pay2 } from '@/common/phone/WeChatUtils'
import { yuanToFen } from '@/common/utils/money'
import { toast } from '@/common/utils/toast'
import PayWayDialog from '@/common/widget/pay/PayWayDialog.vue'
import { payeeOf, type WalletCode } from '../model/walletCode'
import type { Deal, Settled } from './Deal'
import { CreateWeChatPay, QueryStaffWallet, walletLogin, type Payment } from './goHttp'
import { checkBalance, payAgain, payFromWallet } from './walletPayment'

/** The user pays the merchant that the code names, from a wallet of their own or in WeChat. */
export async function payMerchant(code: WalletCode): Promise<Deal | undefined> {
  const { DesOrganId, TempOrderId, OrganIdName } = code
  const login = walletLogin()
  if (!(await login.get())) return undefined
  let wallets = await QueryStaffWallet(login)
  if (!wallets && code.kind === 'dynamicCollection') return undefined
  const payee = payeeOf(code)
  /** It stays after a mistyped password, or the second try would take the money from another wallet. */
  let chosen = 0
  const weChat = weChatCashier(OrganIdName)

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
        if (!(await weChat.mayGoOn())) return
        const isThrough =
          way === 'weChat' ? await (inWeChat = weChat.pay(payment)) : checkBalance(own[way]!, payment.PayAmount)
        if (isThrough) sheet.close(way)
      },
    })
    const way = await sheet
    // WeChat may report a payment when its sheet has been left. Only a bill doesn't stay for that.
    if (way === undefined) return code.kind === 'fixedCollection' && (await inWeChat) ? 'paid' : 'over'
    if (way === 'weChat') return 'paid'
    chosen = way
    return payFromWallet(own[way]!, payment)
  }

  return { payee, settle }
}

/** WeChat may never tell how a payment went: who comes back by the task switcher brings no answer, and may have paid. */
function weChatCashier(productName?: string) {
  let unanswered = 0

  async function pay(payment: Payment) {
    const openId = Constant.userInfo?.openId || (await sendWeChatAuth())?.openid
    const payReq = openId && (await CreateWeChatPay(payment, productName, openId))
    if (!payReq) return false

    unanswered++
    const stop = onResume(async () => {
      stop()
      // An answer comes about as soon as the user does.
      await pause(1000)
      if (unanswered) toast('未收到微信的支付结果，请先在微信中核对')
    })
    const isPaid = await pay2(payReq)
    unanswered--
    stop()
    if (isPaid) toast('支付成功')
    return isPaid
  }

  const mayGoOn = async () => !unanswered || payAgain('上一笔微信支付可能已成功，请先在微信中核对')

  return { pay, mayGoOn }
}
