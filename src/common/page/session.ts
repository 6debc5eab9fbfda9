import { Constant } from '../constant/Constant'
import { saveBool, saveString } from '../constant/SpStorage'
import { askForLogin } from '../http/login'
import type { UserInfo } from '../model/UserInfo'
import { inBackground, whileOpen } from '../navigation/flow'
import { push, replaceAll } from '../navigation/stack'
import { HomePagePage, LoginPage, SettingPasswordPage } from '../navigation/startScreens'
import { saveSecret } from '../phone/secrets'
import { ignore, within } from '../utils/async'
import { showCommonDialog } from '../widget/MyDialog'

/**
 * After a login on one of the login screens. Without a password it was by SMS code, and is not repeated at the next start.
 * Ends when the login would survive a restart, but never waits long for a keystore that hangs.
 */
export async function saveLoginInfo(user: UserInfo, userName: string, password?: string) {
  Constant.userInfo = user
  Constant.isNewsLogin = !password
  await whileOpen(within(3000, storeLogin(userName, password ?? '', !password)).catch(ignore))
}

/** Whatever runs for the user (sockets, polls, chat) watches `Constant.userInfo` and stops with it. */
export function clearLoginInfo() {
  Constant.userInfo = undefined
  forgetLogin()
}

const forgetLogin = () => void storeLogin('', '', false)

function storeLogin(userName: string, password: string, byCode: boolean) {
  saveString('userName', userName)
  saveString('unionid', '')
  saveBool('smsLogin', byCode)
  return saveSecret('password', password)
}

/** Shows the login screen and answers whether a login happened. */
export async function openLogin(): Promise<boolean> {
  Constant.isNewsLogin = false
  const loggedIn = await askForLogin()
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
  forgetLogin()
  const isShown = await inBackground(() => replaceAll(LoginPage, { popOnSuccess: false })).then(() => true, ignore)
  // Only now, or the old screens would turn into a guest's before they go.
  clearLoginInfo()
  // They must go even when the login screen cannot be fetched.
  if (!isShown) await inBackground(openHome)
}

export const openHome = (showSetPwdHint = false) => replaceAll(HomePagePage, { showSetPwdHint })

export async function showModifyPwd() {
  if (await showCommonDialog('是否前去设置密码！')) await push(SettingPasswordPage)
}
