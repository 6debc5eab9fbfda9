import { services } from '../constant/settings'
import { whileOpen } from '../navigation/flow'
import type { Outgoing } from '../phone/transport'
import { within } from '../utils/async'
import { readEnvelope, type BaseHttpRep } from './BaseHttpRep'
import { post, type Body } from './HttpUtil'
import { NoReply } from './NoReply'

/** What one request to a service takes. */
export interface Sending {
  /** The main API unless given. */
  service?: keyof typeof services
  path: string
  body?: Body
  /** Milliseconds after which a missing reply counts as none; a login in between has its own time. 20 s unless given. */
  patience?: number
  /**
   * Whether a gateway's refusal counts like the service's own: for what the service has not got then, and for what must go
   * on all the same. To others it is no reply.
   */
  heedsGateway?: boolean
  onProgress?: Outgoing['onProgress']
}

const VOID_TOKEN: string = import.meta.env.VITE_VOID_TOKEN_CODE

/** Where no service says so in its own words. */
export const RUN_OUT = '登录已失效，请重新登录'

/** Whether the login that the request carried has run out. */
export const isVoid = ({ resultcode }: BaseHttpRep) => Boolean(VOID_TOKEN) && resultcode === VOID_TOKEN

/** Posts once, and answers what the service says. */
export async function exchange({ service = 'main', path, body, heedsGateway, onProgress, patience }: Sending) {
  const posted = post(services[service], path, body, onProgress).catch((error: NoReply) => {
    // A gateway that checks the login says so by its status.
    if (error.status === 401 && VOID_TOKEN) return { resultcode: VOID_TOKEN, resultcontent: RUN_OUT }
    if (heedsGateway && error.status! < 500) return { resultcontent: `${error.status}` }
    throw error
  })
  const asNoReply = (error: unknown) => Promise.reject(error instanceof NoReply ? error : new NoReply())
  return readEnvelope(await whileOpen(patience ? within(patience, posted).catch(asNoReply) : posted))
}
