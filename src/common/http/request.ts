import { Constant } from '../constant/Constant'
import { services } from '../constant/settings'
import { currentOwner, whileOpen } from '../navigation/flow'
import { showLoading } from '../navigation/loading'
import { within } from '../utils/async'
import type { Json } from '../utils/json'
import { toast } from '../utils/toast'
import { readEnvelope, type BaseHttpRep } from './BaseHttpRep'
import { post, type Body } from './HttpUtil'
import { NoReply } from './NoReply'
import type { FurtherLogin, Session } from './sharedLogin'

export interface Request<T> {
  /** The main API unless given. */
  service?: keyof typeof services
  path: string
  body?: Body
  /** Without a user nothing is sent. */
  needsUser?: boolean
  /** Text of the loading dialog, which may be empty. Without it there is no dialog. */
  loading?: string
  /** Milliseconds without a reply before the dialog shows. */
  delay?: number
  /** When the service's message is toasted; on a refusal unless given. */
  toast?: 'refusal' | 'always' | 'never'
  /**
   * Which refusals lead to a new login and a second try: those of a void token, unless given. A new login ends the one
   * on the user's other phone, so what the app asks by itself says `never`.
   */
  renewLogin?: 'always' | 'never'
  /** For a service with a login of its own, whose `Token` goes into the body. It is renewed once it has run out. */
  login?: FurtherLogin
  /** Milliseconds after which a missing reply counts as none; a login in between has its own time. 20 s unless given. */
  patience?: number
  /** Sees a refusal first; answers true when it has dealt with it, and nothing is toasted. */
  onRefused?: (reply: BaseHttpRep) => boolean
  /**
   * Whether a gateway's refusal counts like the service's own: for what the service has not got then, and for what must go
   * on all the same. To others it is no reply.
   */
  heedsGateway?: boolean
  onProgress?: (share: number) => void
  /** Builds the result of a success, which is `true` without it. */
  read?: (reply: BaseHttpRep) => T
}

/** The dialog of most queries: `...slowQuery(1000)`. */
export const slowQuery = (delay: number) => ({ loading: '正在获取数据...', delay })

const UNSEEN = { loading: undefined, toast: 'never', renewLogin: 'never' } as const

/** `refused` is what a refusal stands for, where it is an answer like any other: `[]` says that there are none. */
export type Query<T> = Request<T> & { refused?: T }

const VOID_TOKEN: string = import.meta.env.VITE_VOID_TOKEN_CODE

async function exchange<T>({ service = 'main', path, body, heedsGateway, onProgress, patience }: Request<T>) {
  const posted = post(services[service], path, body, onProgress).catch((error: NoReply) => {
    // A gateway that checks the login says so by its status.
    if (error.status === 401 && VOID_TOKEN) return { resultcode: VOID_TOKEN, resultcontent: '登录已失效，请重新登录' }
    if (heedsGateway && error.status! < 500) return { resultcontent: `${error.status}` }
    throw error
  })
  const inTime = patience ? within(patience, posted).catch(() => Promise.reject(new NoReply())) : posted
  return readEnvelope(await whileOpen(inTime))
}

const isVoid = ({ resultcode }: BaseHttpRep) => Boolean(VOID_TOKEN) && resultcode === VOID_TOKEN

const under = <T>(ask: Request<T>, session?: Session) =>
  ask.login ? { ...ask, body: { ...(ask.body as Json), Token: session?.Token ?? '' } } : ask

/** The reply, for which a login that has run out is renewed: the further service's first, then the user's. */
async function replyTo<T>(ask: Request<T>): Promise<BaseHttpRep> {
  const sender = Constant.userInfo
  const { login } = ask
  let session = login && (await login.get(ask))
  let reply = await exchange(under(ask, session))
  if (login && isVoid(reply)) {
    session = await login.renew(session, ask)
    reply = await exchange(under(ask, session))
  }
  const isInDoubt = ask.renewLogin === 'always' && reply.resultcode !== '200'
  if (!sender || !(isVoid(reply) || isInDoubt) || ask.renewLogin === 'never') return reply

  const { withNewToken } = await whileOpen(import('./newToken'))
  const reason = isVoid(reply) && ask.toast !== 'never' ? reply.resultcontent : undefined
  const body = await withNewToken(under(ask, session), sender, reason)
  return body ? exchange({ ...ask, body }) : reply
}

/**
 * Sends one request, and never again without a reply. A success gives what `read` builds, a refusal gives `refused`,
 * else none, and without a reply it fails with `NoReply`, which ends the flow unless the caller catches it.
 */
export function request<T>(ask: Request<T> & { refused: NoInfer<T> }): Promise<T>
export function request<T = true>(ask: Query<T>): Promise<T | undefined>
export async function request<T = true>(given: Query<T>): Promise<T | undefined> {
  const { isUnasked } = currentOwner()
  const ask = isUnasked ? { ...given, ...UNSEEN } : given
  const { loading, delay, toast: told = 'refusal' } = ask
  if (ask.needsUser && !Constant.userInfo) {
    if (told !== 'never') toast('获取用户信息失败')
    return ask.refused
  }

  const endLoading = loading === undefined ? undefined : showLoading(loading, delay)
  try {
    const reply = await replyTo(ask)
    // For want of a login the service has not said how things stand.
    if (isUnasked && isVoid(reply)) throw new NoReply()
    if (reply.resultcode !== '200') {
      if (!ask.onRefused?.(reply) && told !== 'never') toast(reply.resultcontent)
      return ask.refused
    }
    const result = ask.read ? ask.read(reply) : (true as T)
    // The envelope's stand-in text speaks of a failure.
    if (told === 'always' && reply.json.resultcontent === reply.resultcontent) toast(reply.resultcontent)
    return result
  } catch (error) {
    if (error instanceof NoReply) {
      error.told = told === 'never'
      if (endLoading && !delay) error.tell()
    }
    throw error
  } finally {
    endLoading?.()
  }
}
