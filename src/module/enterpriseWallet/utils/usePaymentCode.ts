import { webPage } from '@/common/constant/settings'
import { NoReply } from '@/common/http/NoReply'
import { orNone } from '@/common/http/outcome'
import type { FurtherLogin } from '@/common/http/sharedLogin'
import { inBackground, whileOpen } from '@/common/navigation/flow'
import { usePoll } from '@/common/navigation/screen'
import { Speak } from '@/common/phone/TtsHelper'
import { yuanText } from '@/common/utils/money'
import { useNewest, type Load } from '@/common/widget/list/useLoad'
import { shallowReactive, watch } from 'vue'
import { writeWalletCode, type WalletCode } from '../model/walletCode'
import { CheckOrderPay, GetMyDocument, GetPayMoneyParam } from './goHttp'
import type { useWallets } from './useWallets'

type Mode = 'dynamic' | 'fixed'

/** The code that the user shows to a merchant. `onPaid` hears of each dynamic code's payment once. */
export function usePaymentCode(
  { login, wallets, ensureLogin }: ReturnType<typeof useWallets>,
  onPaid: (fen: string) => Promise<unknown>,
) {
  const code = shallowReactive({
    mode: 'dynamic' as Mode,
    value: undefined as string | undefined,
    state: 'loading' as Load<string>['state'],
    reload: () => show(asked ?? 'dynamic'),
  })
  let asked: Mode | undefined
  // A dynamic code is for the moment: who comes back to the till gets a new one.
  const run = useNewest(() => asked === 'dynamic' && show(asked))
  /** The orders of the last two dynamic codes. Each may have been scanned just before another code took its place. */
  let unpaid: string[] = []

  // The first code follows the wallets, unless the user taps before. Until then its place shows how they come.
  watch(
    () => wallets.state,
    (state) => {
      if (asked) return
      code.state = state
      if (wallets.value?.length) void show('dynamic')
    },
  )

  /** Mode, code and order change together, or not at all. */
  function show(mode: Mode) {
    asked = mode
    code.state = 'loading'
    return run(
      () => orNone(fetchCode(mode), code.value ? undefined : 'quietly'),
      (fetched) => {
        if (!fetched) return void (code.state = 'failed')
        Object.assign(code, { mode, value: fetched.text, state: 'done' })
        if (fetched.order) unpaid = [fetched.order, ...unpaid].slice(0, 2)
      },
    )
  }

  async function fetchCode(mode: Mode): Promise<{ text: string; order?: string } | undefined> {
    if (!(await ensureLogin())) return undefined
    // Without a code its place shows that one is on its way.
    const loading = code.value ? '' : undefined
    if (mode === 'fixed') {
      const account = await GetMyDocument(login, loading)
      return account && { text: textOf({ kind: 'fixedPayment', ManagerId: account.Id }) }
    }
    const once = await GetPayMoneyParam(login, loading)
    return once && { text: textOf({ kind: 'dynamicPayment', ...once }), order: once.TempOrderId }
  }

  usePoll(3000, async () => {
    for (const order of unpaid) {
      const fen = await whileOpen(inBackground(() => hearOfPayment(login, order)))
      if (!fen) continue
      if (unpaid[0] === order && code.mode === 'dynamic') code.value = undefined
      unpaid = unpaid.filter((other) => other !== order)
      await onPaid(fen)
      if (code.mode === 'dynamic') await show('dynamic')
    }
  })

  return { code, show }
}

function textOf(code: WalletCode) {
  const path = writeWalletCode(code)
  if (!path) throw new NoReply()
  return webPage('') + path
}

/** A payment is spoken even when the screen has been left meanwhile. */
async function hearOfPayment(login: FurtherLogin, order: string) {
  const fen = (await orNone(CheckOrderPay(login, order), 'quietly'))?.PayAmount
  if (!yuanText(fen)) return undefined
  Speak(`付款${yuanText(fen)}元`)
  return fen
}
