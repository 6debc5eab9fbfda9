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
import { getObject } from './BaseHttpRep'
import { request, type Request } from './request'
import { sharedLogin } from './sharedLogin'

type Manner = Pick<Request<UserInfo>, 'loading' | 'toast'>

export const Login = (userID: string, password: string, manner?: Manner) =>
  request({ path: 'UserInfo/Login', body: { userID, password }, ...manner, read: getObject(UserInfo) })

export const LoginWechat = (unionId: string, manner?: Manner) =>
  request({
    path: 'UserInfo/Login',
    body: { unionId, NickName: '', HeadImage: '', do_type: '4' },
    ...manner,
    read: getObject(UserInfo),
  })

/** Whom the phone knows; empty for a guest whom it doesn't. */
export const storedAccount = () => getString('unionid') || getString('userName')

/** It comes by another connection than the login's reply. */
const NEWS_TAKES = 5000
let renewals = 0
let isRefused = false
/** Whom the stored login has brought last. */
const repeated = shallowRef<UserInfo>()

/** Whether the stored login has brought nobody. Without a reply it is tried again, for hours if need be. */
export const isLoginRefused = () => isRefused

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
  isRefused = false
  try {
    const user = await logInAsStored(manner)
    isRefused = !user
    if (user && Constant.userInfo === before && storedAccount() === account) Constant.userInfo = repeated.value = user
  } finally {
    end()
  }
})

async function logInAsStored(manner?: Manner) {
  const unionId = getString('unionid')
  if (unionId) return LoginWechat(unionId, manner)
  const userName = getString('userName')
  // A login by SMS code cannot be repeated.
  const password = userName && !getBool('smsLogin') && (await whileOpen(readSecret('password')))
  return password ? Login(userName, password, manner) : undefined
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
