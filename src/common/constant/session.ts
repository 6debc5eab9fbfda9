import type { UserInfo } from '../model/UserInfo'
import { inBackground } from '../navigation/flow'
import { HomePagePage, LoginPage, SettingPasswordPage } from '../navigation/screens'
import { push, replaceAll } from '../navigation/stack'
import { saveSecret } from '../phone/secrets'
import { showCommonDialog } from '../widget/MyDialog'
import { Constant } from './Constant'
import { saveBool, saveString } from './SpStorage'

/** After a login on one of the login screens. Without a password it was by SMS code, and is not repeated at the next start. */
export function saveLoginInfo(user: UserInfo, userName: string, password?: string) {
  Constant.userInfo = user
  Constant.isNewsLogin = !password
  storeLogin(userName, password ?? '', !password)
}

/** Whatever runs for the user (sockets, polls, chat) watches `Constant.userInfo` and stops with it. */
export function clearLoginInfo() {
  Constant.userInfo = undefined
  storeLogin('', '', false)
}

function storeLogin(userName: string, password: string, byCode: boolean) {
  saveString('userName', userName)
  saveString('unionid', '')
  saveBool('smsLogin', byCode)
  void saveSecret('password', password)
}

/** Shows the login screen and answers whether a login happened. */
export async function openLogin(): Promise<boolean> {
  Constant.isNewsLogin = false
  const loggedIn = (await push(LoginPage, { popOnSuccess: true })) === true
  if (loggedIn && Constant.isNewsLogin) void showModifyPwd()
  return loggedIn
}

/** For an action that needs a user: without one the login screen opens, and the user taps again afterwards. */
export function hasUser(): boolean {
  if (!Constant.userInfo) void openLogin()
  return Boolean(Constant.userInfo)
}

/** Ends the login and leaves nothing but the login screen. */
export async function logOut() {
  clearLoginInfo()
  // The user's screens must go even when the login screen cannot be fetched.
  await replaceAll(LoginPage, { popOnSuccess: false }).catch(() => inBackground(openHome))
}

export const openHome = (showSetPwdHint = false) => replaceAll(HomePagePage, { showSetPwdHint })

export async function showModifyPwd() {
  if (await showCommonDialog('是否前去设置密码！')) await push(SettingPasswordPage)
}
