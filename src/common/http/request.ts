import { Constant } from '../constant/Constant'
import { currentOwner, whileOpen } from '../navigation/flow'
import { showLoading } from '../navigation/loading'
import { toast } from '../utils/toast'
import type { BaseHttpRep } from './BaseHttpRep'
import { exchange, isVoid } from './exchange'
import type { WithLogins } from './newToken'
import { NoReply } from './NoReply'
import { under } from './sharedLogin'

export interface Request<T> extends WithLogins {
  /** Without a user nothing is sent. */
  needsUser?: boolean
  /** Text of the loading dialog, which may be empty. Without it there is no dialog. */
  loading?: string
  /** Milliseconds without a reply before the dialog shows. */
  delay?: number
  /** Sees a refusal first; answers true when it has dealt with it, and nothing is toasted. */
  onRefused?: (reply: BaseHttpRep) => boolean
  /** Builds the result of a success, which is `true` without it. */
  read?: (reply: BaseHttpRep) => T
}

/** The dialog of most queries: `...slowQuery(1000)`. */
export const slowQuery = (delay: number) => ({ loading: '正在获取数据...', delay })

const UNSEEN = { loading: undefined, toast: 'never', renewLogin: 'never' } as const

/** `refused` is what a refusal stands for, where it is an answer like any other: `[]` says that there are none. */
export type Query<T> = Request<T> & { refused?: T }

async function replyTo(ask: WithLogins): Promise<BaseHttpRep> {
  const sender = Constant.userInfo
  const session = ask.login && (await ask.login.get(ask))
  const reply = await exchange(under(ask, session))
  if (!isVoid(reply)) return reply
  const { replyAfterLogin } = await whileOpen(import('./newToken'))
  return replyAfterLogin(ask, reply, sender, session)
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
