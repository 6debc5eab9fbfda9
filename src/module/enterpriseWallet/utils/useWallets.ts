import { whileOpen } from '@/common/navigation/flow'
import { useLoad, type Load } from '@/common/widget/list/useLoad'
import type { WalletItem } from '../model/WalletItem'
import { QueryStaffWallet, walletLogin } from './goHttp'

/** The user's wallets, under a login that the screen shares with those it opens. */
export function useWallets(login = walletLogin()) {
  /** Having no enterprise account is no failure until the user taps what needs one. */
  let isAwaited = false
  const wallets: Load<WalletItem[]> = useLoad(load, { perishable: true, tells: 'reloads' })

  /** Fails only without a reply: a refused login leaves the wallets, and the login before it, as they are. */
  async function load(): Promise<WalletItem[]> {
    const isRenewed = await login.renew(login.current, { isAwaited })
    return (isRenewed ? await QueryStaffWallet(login, { isAwaited }) : wallets.value) ?? []
  }

  /** Fetches what is missing, but waits for the login only. */
  async function ensureLogin() {
    if (!login.current) {
      isAwaited = true
      await whileOpen(wallets.reload().finally(() => (isAwaited = false)))
    } else if (wallets.state === 'failed') void wallets.reload()
    return Boolean(login.current)
  }

  return { login, wallets, ensureLogin }
}
