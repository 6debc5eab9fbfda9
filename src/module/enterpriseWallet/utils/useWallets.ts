import { tellNoReply } from '@/common/http/NoReply'
import { whileOpen } from '@/common/navigation/flow'
import { useLoad } from '@/common/widget/list/useLoad'
import type { MerchantInfoSjgl } from '@/module/home'
import { shallowRef } from 'vue'
import { QueryStaffWallet, ZPWTokenLogin } from './goHttp'

/** The user's wallets, under a login that lives as long as the screen. The opener's serves until it has come. */
export function useWallets(openersLogin?: MerchantInfoSjgl) {
  const login = shallowRef(openersLogin)
  const wallets = useLoad(() => load().catch(tellNoReply))

  async function load() {
    login.value = await ZPWTokenLogin()
    return login.value && ((await QueryStaffWallet(login.value)) ?? [])
  }

  /** Tries again where there is none. */
  async function ensureLogin() {
    if (!login.value) await whileOpen(wallets.reload())
    return login.value
  }

  return { login, wallets, ensureLogin }
}
