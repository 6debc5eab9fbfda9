import { whileOpen } from '@/common/navigation/flow'
import { useLoad, type Load } from '@/common/widget/list/useLoad'
import type { MerchantInfoSjgl } from '@/module/home'
import { shallowRef } from 'vue'
import type { WalletItem } from '../model/WalletItem'
import { QueryStaffWallet, ZPWTokenLogin } from './goHttp'

/** The user's wallets, under a login that lives as long as the screen. The opener's serves until it has come. */
export function useWallets(openersLogin?: MerchantInfoSjgl) {
  const login = shallowRef(openersLogin)
  /** Having no enterprise account is no failure until the user taps what needs one. */
  let isAwaited = false
  const wallets: Load<WalletItem[]> = useLoad(load, { tells: 'reloads' })

  /** Fails only without a reply: a refused login leaves the wallets, and the login before it, as they are. */
  async function load(): Promise<WalletItem[]> {
    const renewed = await ZPWTokenLogin({ isAwaited })
    if (renewed) login.value = renewed
    return (renewed ? await QueryStaffWallet(renewed, { isAwaited }) : wallets.value) ?? []
  }

  /** Fetches what is missing, but waits for the login only. */
  async function ensureLogin() {
    isAwaited = true
    if (!login.value) await whileOpen(wallets.reload())
    else if (wallets.state === 'failed') void wallets.reload()
    return login.value
  }

  return { login, wallets, ensureLogin }
}
