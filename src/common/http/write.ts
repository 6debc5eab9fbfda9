import { actFor, currentOwner, inBackground, whileOpen } from '../navigation/flow'
import { showLoading } from '../navigation/loading'
import { isOnline } from '../phone/connectivity'
import { encodeJson } from '../utils/json'
import { toast } from '../utils/toast'
import type { BaseHttpRep } from './BaseHttpRep'
import { noteChange, type Kept } from './changes'
import { lastingFate, type Fate } from './lookUp'
import { NoReply } from './NoReply'
import { Refused } from './outcome'
import { request, type Request } from './request'

/** The `unknown` of whoever gives none. */
const CHECK_FIRST = '请求失败，但可能已生效，请核对后再试'
/** The `unknown` of money and points. */
export const CHECK_THE_RECORDS = '请求失败，请核对明细后再试'
/** The `unknown` of what would stand twice in the list behind its form if it were sent again. */
export const CHECK_THE_LIST = '请求失败，请返回查看是否已提交'
/** The same, where the form itself opens that list. */
export const checkIn = (list: string) => `请求失败，请在“${list}”中查看是否已提交`
/** The `unknown` of a request for an SMS code. */
export const CODE_MAY_COME = '请求失败，但验证码可能已发送'

/** What got no reply, as it was sent. A slow service may act at last, so it is looked up before it is sent again. */
const inDoubt = new Set<string>()

interface Write<T> extends Request<T> {
  /** Whatever follows it is loaded anew, also after a refusal: that often tells of another change. */
  changes?: Kept
  /** What the user reads when no reply comes, although the service may have acted. */
  unknown?: string
  /** Asked when no reply comes. What has happened ends as a success, what has not as a refusal. */
  fate?: () => Promise<Fate>
}

/**
 * A request that changes something at the user's wish. A refusal ends the flow as a missing reply does, so that what
 * follows is for a success alone. It drops taps from its first moment (`delay` only keeps the dialog out of sight), and
 * tells its outcome also when its page has gone.
 */
export async function write<T = true>({
  loading = '',
  delay,
  unknown = CHECK_FIRST,
  fate,
  changes,
  ...ask
}: Write<T>): Promise<T> {
  const owner = currentOwner()
  const wasOnline = isOnline()
  const endLoading = showLoading(loading, delay, { blocksAtOnce: true })
  function onRefused(reply: BaseHttpRep) {
    if (owner.open) return actFor(owner, () => ask.onRefused?.(reply) ?? false)
    toast(reply.resultcontent)
    return true
  }
  const sending = encodeJson([ask.path, ask.body])
  async function send() {
    // Offline the look would only hold the user for seconds.
    if (fate && wasOnline && inDoubt.delete(sending) && (await fate()) === 'happened') return happened()
    const result = await request({ ...ask, onRefused }).catch(lookAfter)
    if (result === undefined) throw new Refused()
    return result
  }
  async function lookAfter(error: unknown) {
    if (!(error instanceof NoReply)) throw error
    // A gateway has turned it away, or the login before it: the service has not got it.
    if (error.status! < 500) return void error.tell(`${error.status}`)
    const found = wasOnline ? fate && (await lastingFate(fate)) : 'not'
    if (found === 'happened') return happened()
    if (fate) inDoubt.add(sending)
    if (found === 'not') return void toast('请求失败')
    throw error
  }
  function happened() {
    toast('提交成功')
    return true as T
  }
  const ended = inBackground(send).finally(() => changes && noteChange(changes))
  const told = ended.then(
    (result) => {
      if (!owner.open && ask.toast !== 'always') toast('提交成功')
      return result
    },
    (error: unknown) => {
      if (error instanceof NoReply) error.tell(unknown)
      throw error
    },
  )
  return whileOpen(told, owner).finally(endLoading)
}
