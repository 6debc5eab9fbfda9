import { webPage } from '@/common/constant/settings'
import { noneWithoutReply, NoReply, tellNoReply } from '@/common/http/NoReply'
import { inBackground, whileOpen } from '@/common/navigation/flow'
import { useInterval } from '@/common/navigation/screen'
import { Speak } from '@/common/phone/TtsHelper'
import { yuanText } from '@/common/utils/money'
import { useNewest } from '@/common/widget/list/useLoad'
import type { MerchantInfoSjgl } from '@/module/home'
import { shallowReactive } from 'vue'
import { writeWalletCode, type WalletCode } from '../model/walletCode'
import { CheckOrderPay, GetMyDocument, GetPayMoneyParam } from './goHttp'

export type Mode = 'dynamic' | 'fixed'

type Order = { login: MerchantInfoSjgl; id: string }

/** The code that the user shows to a merchant. `onPaid` hears of each dynamic code's payment once. */
export function usePaymentCode(
  getLogin: () => Promise<MerchantInfoSjgl | undefined>,
  onPaid: (fen: string) => Promise<unknown>,
) {
  const shown = shallowReactive({ mode: 'dynamic' as Mode, text: '' })
  const run = useNewest()
  /** Of the last dynamic code, which may have been scanned just before the fixed one took its place. */
  let unpaid: Order | undefined

  /** Mode, code and order change together, or not at all. */
  const show = (mode: Mode, delay?: number) =>
    run(
      () => fetchCode(mode, delay).catch(tellNoReply),
      (code) => {
        if (!code) return
        Object.assign(shown, { mode, text: code.text })
        unpaid = code.order ?? unpaid
      },
    )

  async function fetchCode(mode: Mode, delay?: number): Promise<{ text: string; order?: Order } | undefined> {
    const login = await getLogin()
    if (!login) return undefined
    if (mode === 'fixed') {
      const account = await GetMyDocument(login)
      return account && { text: textOf({ kind: 'fixedPayment', ManagerId: account.Id }) }
    }
    const once = await GetPayMoneyParam(login, delay)
    return once && { text: textOf({ kind: 'dynamicPayment', ...once }), order: { login, id: once.TempOrderId! } }
  }

  useInterval(3000, async () => {
    const order = unpaid
    const fen = order && (await whileOpen(inBackground(() => hearOfPayment(order))))
    if (!fen) return
    if (unpaid?.id === order.id) {
      unpaid = undefined
      if (shown.mode === 'dynamic') shown.text = ''
    }
    await onPaid(fen)
    if (shown.mode === 'dynamic') await show('dynamic')
  })

  return { shown, show }
}

function textOf(code: WalletCode) {
  const path = writeWalletCode(code)
  if (!path) throw new NoReply()
  return webPage('') + path
}

/** A payment is spoken even when the screen has been left meanwhile. */
async function hearOfPayment({ login, id }: Order) {
  const fen = (await CheckOrderPay(login, id).catch(noneWithoutReply))?.PayAmount
  if (!yuanText(fen)) return undefined
  Speak(`付款${yuanText(fen)}元`)
  return fen
}
