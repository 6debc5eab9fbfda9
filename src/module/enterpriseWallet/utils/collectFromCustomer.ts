/*
 * Turns a customer's scanned payment code into a `Deal`. The user picks an organisation, the app
 * logs in to it and looks for the customer's wallet there; a step that yields nothing ends it with
 * undefined. `settle` then pays from that wallet, with the same login and till on each try.
 */
import { ChangeOrganize } from '@/common/http/ChangeOrganize'
import { sharedLogin } from '@/common/http/sharedLogin'
import { passes } from '@/common/utils/form'
import { yuanToFen } from '@/common/utils/money'
import { toast } from '@/common/utils/toast'
import { showListDialog } from '@/common/widget/MyDialog'
import type { MerchantListItem } from '@/module/home'
import type { WalletCode } from '../model/walletCode'
import type { Deal } from './Deal'
import { GetZPWUserOrganList, QueryStaffWallet2, walletLogin } from './goHttp'
import { payFromWallet, tillFor } from './walletPayment'

/** The user collects for one of their organisations, from the wallet that the customer holds there. */
export async function collectFromCustomer(code: WalletCode): Promise<Deal | undefined> {
  const { ManagerId, TempOrderId, TempPassWord } = code
  const organ = await chooseOrgan()
  if (!organ) return undefined
  const login = sharedLogin(() => logInFor(organ))
  if (!(await login.get())) return undefined
  const wallets = await QueryStaffWallet2(login, ManagerId)
  const wallet = wallets?.find(({ OrganId }) => OrganId === organ.Id)
  if (!wallet) {
    // Without a list nothing is known about the customer's wallets, so this message is kept for a
    // list that lacks the organisation.
    if (wallets) toast('付款方没有该商户的钱包!')
    return undefined
  }

  const payment = { login, DesOrganId: organ.Id, ManagerId, TempOrderId, TempPassWord }
  const till = tillFor(payment)
  return {
    payee: organ.Name,
    // `yuan` must be convertible, as "0.29" is to 29 fen: the `!` checks nothing at run time.
    settle: async (yuan) =>
      (await till.mayPay()) ? payFromWallet(wallet, { ...payment, PayAmount: yuanToFen(yuan)! }, till) : 'over',
  }
}

async function logInFor({ Id }: MerchantListItem) {
  const own = walletLogin()
  const Token = (await own.get()) && (await ChangeOrganize(own, Id, ''))
  // Undefined means that a login failed. An empty token doesn't: the wallet login's own token then
  // serves.
  return Token === undefined ? undefined : { Token: Token || own.current?.Token }
}

async function chooseOrgan() {
  const organs = await GetZPWUserOrganList()
  if (!organs || !passes([organs.length, '您没有可收款的商户!'])) return undefined
  const names = organs.map(({ Name }) => Name)
  // A dismissed dialog gives index -1, which finds no organisation and so ends the deal.
  return organs[(await showListDialog(names, '选择收款商户')) ?? -1]
}
