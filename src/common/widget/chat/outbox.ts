import { ref, shallowReactive, shallowRef } from 'vue'
import { Constant } from '../../constant/Constant'
import { userId } from '../../http/fields'
import { NoReply } from '../../http/NoReply'
import { uploadFileImage } from '../../http/uploads'
import { inBackground } from '../../navigation/flow'
import { format } from '../../utils/dates'
import type { ChatMessage, Said } from './ChatMessage'

/** What the user has said, until its service lists it. */
export interface Outgoing extends ChatMessage {
  kind: Said['kind']
  /** The user's id. */
  sender: string
  /** Its `time` may be later, for its place below what is listed. */
  writtenAt: number
  /** The messages that were listed when it was sent; none if they had not come by then. */
  before?: ChatMessage[]
}

const MINUTE = 60_000
let lastRow = 0

export const ownNameOf = (conversation: string) => `${userId()} ${conversation}`

/** Each of the user's conversations has its own, which outlives the page. */
export function inEachConversation<T>(create: (ownName: string) => T) {
  const kept = new Map<string, T>()
  return (conversation: string): T => {
    const name = ownNameOf(conversation)
    if (!kept.has(name)) kept.set(name, create(name))
    return kept.get(name)!
  }
}

/** Uploads go on without the page, and what has failed waits. */
export const outboxOf = inEachConversation<Outgoing[]>(() => shallowReactive([]))

/** What a vital chat's service has listed. */
export const heldOf = inEachConversation(() => shallowRef<ChatMessage[]>([]))

/** What the user has begun to type. */
export const draftOf = inEachConversation(() => ref(''))

export function outgoing(said: Said, last?: ChatMessage): Outgoing {
  const row = `outgoing ${++lastRow}`
  const message: Outgoing = shallowReactive({
    ...said,
    sender: userId(),
    id: row,
    row,
    isOwn: true,
    avatar: Constant.userInfo?.smUiHeadImage,
    time: Date.now(),
    writtenAt: Date.now(),
    timeLabel: format(new Date(), 'HH:mm'),
    state: 'sending',
  })
  standBelow(message, last)
  return message
}

/** The phone's clock may be slow. */
export function standBelow(message: Outgoing, listed?: ChatMessage) {
  message.time = Math.max(message.time, (listed?.time ?? 0) + 1)
}

/**
 * Uploads the medium, unless that has been done, and hands the message to its service. Goes on without the page.
 * Without a reply `isMissing` looks whether the service has it all the same, and says whether to try again.
 */
export const deliver = (
  message: Outgoing,
  send: (said: Outgoing) => Promise<boolean | undefined>,
  isMissing: (message: Outgoing) => Promise<boolean>,
) =>
  inBackground(async () => {
    let isTaken: boolean | undefined
    async function handOver(): Promise<boolean | undefined> {
      try {
        if (message.file) message.content ||= (await upload(message.file)) ?? ''
        // Another user may have logged in meanwhile.
        return Boolean(message.content) && userId() === message.sender && (await send(message))
      } catch (error) {
        // Without a state it is listed already, and only its reply is late or lost.
        if (error instanceof NoReply && message.state && (await isMissing(message))) return handOver()
        throw error
      }
    }
    message.state = 'sending'
    try {
      isTaken = await handOver()
    } catch (error) {
      if (message.state) throw error
    } finally {
      if (message.state) message.state = isTaken ? 'sent' : 'failed'
    }
  })

const upload = (file: File) => uploadFileImage(file, { path: 'Api/UploadFile', toast: 'refusal', loading: undefined })

/**
 * Whether a message that the service lists for the first time is this one, and not an older one that reads the same. It
 * may have arrived long after it was written.
 */
export const isSame = (listed: ChatMessage, { kind, content, before, time }: Outgoing) =>
  listed.isOwn &&
  listed.kind === kind &&
  listed.content === content &&
  (before ? before.every(({ id }) => id !== listed.id) : listed.time > time - MINUTE)
