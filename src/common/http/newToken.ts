import { Constant } from '../constant/Constant'
import type { UserInfo } from '../model/UserInfo'
import { replaceAll } from '../navigation/stack'
import { HomePagePage } from '../navigation/startScreens'
import { encodeJson, isObject, type Json } from '../utils/json'
import { toast } from '../utils/toast'
import type { BaseHttpRep } from './BaseHttpRep'
import { exchange, isVoid, type Sending } from './exchange'
import { token, userId } from './fields'
import { askForLogin, loginRefusedAt, repeatLogin } from './login'
import { sharedLogin, under, type FurtherLogin, type Manner, type Session } from './sharedLogin'

/** A request, as far as the logins behind it go. */
export interface WithLogins extends Sending, Manner {
  /** A new login ends the one on the user's other phone, so what the app asks by itself says `never`. */
  renewLogin?: 'never'
  /** For a service with a login of its own, whose `Token` goes into the body. It is renewed once it has run out. */
  login?: FurtherLogin
}

const loginByHand = sharedLogin(async () => {
  const before = userId()
  await askForLogin()
  // The screens beneath are the former user's.
  if (userId() !== before) await replaceAll(HomePagePage, { showSetPwdHint: false })
})

/** For the `reply` that a login has run out: the further service's is renewed first, then the user's. */
export async function replyAfterLogin(ask: WithLogins, reply: BaseHttpRep, sender?: UserInfo, session?: Session) {
  if (ask.login) {
    session = await ask.login.renew(session, ask)
    reply = await exchange(under(ask, session))
  }
  if (!sender || !isVoid(reply) || ask.renewLogin === 'never') return reply
  const reason = ask.toast === 'never' ? undefined : reply.resultcontent
  const body = await withNewToken(under(ask, session), sender, reason)
  return body ? exchange({ ...ask, body }) : reply
}

/** What the user sent, as it reads after a new login. None without a new login of the same user. */
async function withNewToken({ service = 'main', body }: Sending, sender: UserInfo, reason?: string) {
  const old = sender.token
  // Uploads carry no token, and a further login's own `Token` is what its service speaks of.
  const text = old && isObject(body) && (service === 'main' || !body.Token) && encodeJson(body)
  if (!text || !text.includes(encodeJson(old)) || !(await renewLogin(sender, reason))) return undefined
  // It stands at several depths and under several names.
  return JSON.parse(text, (_, part: unknown) => (part === old ? token() : part)) as Json
}

/**
 * Renews a login that has run out: once for all who ask meanwhile. With a `reason` the login screen opens where the stored
 * login does not do. Answers whether the same user has a new one.
 */
export async function renewLogin(sender: UserInfo, reason?: string) {
  const isRenewed = () => Constant.userInfo !== sender
  // What asks again every few seconds does not try a refused one each time.
  if (!isRenewed() && (reason || !loginRefusedAt())) await repeatLogin({ toast: 'never' })
  if (!isRenewed() && reason) {
    toast(reason)
    await loginByHand.get()
  }
  return isRenewed() && userId() === sender.smUiID
}
