import { Constant } from '../constant/Constant'
import type { UserInfo } from '../model/UserInfo'
import { pause } from '../navigation/flow'
import { replaceAll } from '../navigation/stack'
import { HomePagePage } from '../navigation/startScreens'
import { AN_HOUR } from '../utils/dates'
import { encodeJson, isObject, type Json } from '../utils/json'
import { toast } from '../utils/toast'
import { token, userId } from './fields'
import { askForLogin, repeatLogin } from './login'
import type { Request } from './request'
import { sharedLogin } from './sharedLogin'

/** Whose stored login was refused. What asks again every few seconds does not try it each time. */
let refused: UserInfo | undefined

const loginByHand = sharedLogin(async () => {
  const before = userId()
  await askForLogin()
  // The screens beneath are the former user's.
  if (userId() !== before) await replaceAll(HomePagePage, { showSetPwdHint: false })
})

/**
 * Waits for what needs a login by hand, and answers whether it came within the hour. Whoever leaves the form by the home
 * key gives an alarm up: it must not go out with a login of the next day.
 */
export async function withinTheHour(login: Promise<unknown>) {
  const asked = Date.now()
  await Promise.race([login, pause(AN_HOUR)])
  // While the phone sleeps, so does the pause.
  return Date.now() - asked < AN_HOUR
}

/**
 * What the user sent, as it reads after a new login: one for all who ask meanwhile. With a `reason` the login screen
 * opens where the stored login does not do. None without a new login of the same user.
 */
export async function withNewToken<T>(ask: Request<T>, sender: UserInfo, reason?: string) {
  const { service = 'main', body, renewLogin } = ask
  const old = sender.token
  // Uploads carry no token, and a further login's own `Token` is what its service speaks of.
  const text = old && isObject(body) && (service === 'main' || !body.Token) && encodeJson(body)
  if (!text || !text.includes(encodeJson(old))) return undefined

  const isRenewed = () => Constant.userInfo !== sender
  if (!isRenewed() && (sender !== refused || reason || renewLogin)) {
    await repeatLogin({ toast: 'never' })
    if (!isRenewed()) refused = sender
  }
  if (!isRenewed() && reason) {
    toast(reason)
    const login = loginByHand.get()
    if (renewLogin !== 'always') await login
    else if (!(await withinTheHour(login))) return undefined
  }
  if (!isRenewed() || userId() !== sender.smUiID) return undefined
  // It stands at several depths and under several names.
  return JSON.parse(text, (_, part: unknown) => (part === old ? token() : part)) as Json
}
