import { text } from '@/common/model/record'
import { inBackground } from '@/common/navigation/flow'
import { decodeJson, isObject, type Json } from '@/common/utils/json'

export const CHAT_SYSTEM = '穹禾通讯录'

export interface SocketMessage {
  type?: string
  fromChatSystem: boolean
  /** What the frame's "NotifyMessage" holds. */
  inner: Json
}

/** None for a frame that notifies of nothing, such as the reply to a login, or that cannot be read. */
export function readSocketMessage(frame: string): SocketMessage | undefined {
  const outer = decodeJson(frame)
  if (!isObject(outer) || typeof outer.NotifyMessage !== 'string') return undefined
  const inner = decodeJson(outer.NotifyMessage)
  if (!isObject(inner)) return undefined
  return { type: text.read(inner.MessageType), fromChatSystem: Object.values(outer).includes(CHAT_SYSTEM), inner }
}

/** A call signal can come twice, once by each connection. */
type Topic = 'chat' | 'call' | 'sosChat' | 'alarmStatus'
type Listener = (inner: Json) => unknown

const listeners = new Set<{ topic: Topic; listener: Listener }>()
/** Call signals that came before the code that rings: the sockets may open while it is still being fetched. */
const early: { inner: Json; at: number }[] = []
const RINGS_FOR = 15_000

/** Calls the listener, on behalf of no page, for each notification on a topic. Answers the function that stops it. */
export function onNotification(topic: Topic, listener: Listener): () => void {
  const entry = { topic, listener }
  listeners.add(entry)
  if (topic === 'call')
    for (const { inner, at } of early.splice(0)) if (Date.now() - at < RINGS_FOR) announce(topic, inner)
  return () => void listeners.delete(entry)
}

export function announce(topic: Topic, inner: Json) {
  const concerned = Array.from(listeners).filter((entry) => entry.topic === topic)
  if (topic === 'call' && !concerned.length) early.push({ inner, at: Date.now() })
  // Async, so that a listener that fails does not keep the news from the others.
  for (const { listener } of concerned) void inBackground(async () => listener(inner))
}
