import { shallowRef, watch } from 'vue'
import { Constant } from '../constant/Constant'
import { getBool, getString } from '../constant/SpStorage'
import { UserInfo } from '../model/UserInfo'
import { whileOpen } from '../navigation/flow'
import { isBlocked } from '../navigation/loading'
import { push } from '../navigation/stack'
import { LoginPage } from '../navigation/startScreens'
import { readSecret } from '../phone/secrets'
import { ignore } from '../utils/async'
import type { Json } from '../utils/json'
import { toast } from '../utils/toast'
import { getObject } from './BaseHttpRep'
import { exchange } from './exchange'
import { sharedLogin, type Manner } from './sharedLogin'

/** Answers whom the credentials log in. A refusal is toasted. */
export async function Login(credentials: Json, { toast: told }: Manner = {}) {
  const reply = await exchange({ path: 'UserInfo/Login', body: credentials })
  if (reply.resultcode === '200') return getObject(UserInfo)(reply)
  if (told !== 'never') toast(reply.resultcontent)
}

/** Whom the phone knows; empty for a guest whom it doesn't. */
export const storedAccount = () => getString('unionid') || getString('userName')

/** It comes by another connection than the login's reply. */
const NEWS_TAKES = 5000
let renewals = 0
/** Whom the stored login has brought last. */
const repeated = shallowRef<UserInfo>()
/** For whom, perhaps a guest, it has brought nobody. */
let refused: { user?: UserInfo; time: number } | undefined

/** When the login was refused that whoever uses the app now is in want of. Without a reply nothing is refused. */
export const loginRefusedAt = () => (refused?.user === Constant.userInfo ? refused?.time : undefined)

/** For an answer that only a valid login gets: it holds, though the stored one was refused. */
export const trustLogin = () => void (refused = undefined)

/** Meanwhile the news of a login elsewhere is most likely that of this phone's own. */
export const isRenewingLogin = () => renewals > 0

/** For a new login of whoever is logged in. Answers what ends it, once its news can no longer be on the way. */
function beginRenewal(): () => void {
  if (!Constant.userInfo) return ignore
  renewals++
  return () => setTimeout(() => renewals--, NEWS_TAKES)
}

/**
 * Sends the stored login once more, if there is one: once for all who wait for it. A login or logout that the user makes
 * meanwhile stands.
 */
export const { get: repeatLogin } = sharedLogin(async (manner?: Manner) => {
  const [before, account] = [Constant.userInfo, storedAccount()]
  const end = beginRenewal()
  refused = undefined
  try {
    const user = await logInAsStored(manner)
    if (!user) refused = { user: before, time: Date.now() }
    if (user && Constant.userInfo === before && storedAccount() === account) Constant.userInfo = repeated.value = user
  } finally {
    end()
  }
})

async function logInAsStored(manner?: Manner) {
  const unionId = getString('unionid')
  if (unionId) return Login({ unionId, NickName: '', HeadImage: '', do_type: '4' }, manner)
  const userName = getString('userName')
  // A login by SMS code cannot be repeated.
  const password = userName && !getBool('smsLogin') && (await whileOpen(readSecret('password')))
  return password ? Login({ userID: userName, password }, manner) : undefined
}

/** Shows the login screen, which the stored login closes when it gets through after all. Answers whether one did. */
export async function askForLogin() {
  const before = repeated.value
  const end = beginRenewal()
  const form = push(LoginPage, { popOnSuccess: true })
  const stop = watch(
    // What the user is sending from there comes first.
    () => repeated.value !== before && !isBlocked(),
    (isLoggedIn) => isLoggedIn && form.close(true),
  )
  return (await form.finally(stop).finally(end)) === true
}
