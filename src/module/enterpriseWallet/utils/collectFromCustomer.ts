import { ChangeOrganize } from '@/common/http/ChangeOrganize'
import { passes } from '@/common/utils/form'
import { yuanToFen } from '@/common/utils/money'
import { toast } from '@/common/utils/toast'
import { showListDialog } from '@/common/widget/MyDialog'
import type { WalletCode } from '../model/walletCode'
import type { Deal } from './Deal'
import { GetZPWUserOrganList, QueryStaffWallet2, ZPWTokenLogin } from './goHttp'
import { payFromWallet } from './walletPayment'

/** The user collects for one of their organisations, from the wallet that the customer holds there. */
export async function collectFromCustomer(code: WalletCode): Promise<Deal | undefined> {
  const { ManagerId, TempOrderId, TempPassWord } = code
  const organ = await chooseOrgan()
  const login = organ && (await ZPWTokenLogin())
  if (!login) return undefined
  const organToken = await ChangeOrganize(login.Token, organ.Id)
  if (organToken === undefined) return undefined
  const Token = organToken || login.Token
  const wallets = await QueryStaffWallet2(ManagerId, Token)
  const wallet = wallets?.find(({ OrganId }) => OrganId === organ.Id)
  if (!wallet) {
    if (wallets) toast('付款方没有该商户的钱包!')
    return undefined
  }

  const payment = { Token, DesOrganId: organ.Id, ManagerId, TempOrderId, TempPassWord }
  return {
    payee: organ.Name,
    settle: (yuan) => payFromWallet(wallet, { ...payment, PayAmount: yuanToFen(yuan)! }),
  }
}

async function chooseOrgan() {
  const organs = await GetZPWUserOrganList()
  if (!organs || !passes([organs.length, '您没有可收款的商户!'])) return undefined
  const names = organs.map(({ Name }) => Name)
  return organs[(await showListDialog(names, '选择收款商户')) ?? -1]
}
