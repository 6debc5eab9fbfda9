import { computed, shallowReactive, shallowRef, watch } from 'vue'
import { userId } from '../../http/fields'
import { lookUp } from '../../http/lookUp'
import { NoReply } from '../../http/NoReply'
import { outcomeOf } from '../../http/outcome'
import { inBackground } from '../../navigation/flow'
import { networkOr } from '../../phone/connectivity'
import { ignore, within } from '../../utils/async'
import { AN_HOUR } from '../../utils/dates'
import { toast } from '../../utils/toast'
import { useNewest } from '../list/useLoad'
import { merged, type ChatMessage, type Said } from './ChatMessage'
import { deliver, draftOf, heldOf, isSame, outboxOf, outgoing, standBelow, type Outgoing } from './outbox'
import { useNews } from './useNews'
import { vitalOutboxOf } from './vitalOutbox'

export const CHAT_PAGE = 10
const LOOK_PATIENCE = 4000
const RETRY_AFTER = 3000

type Fetch = (held: ChatMessage[]) => Promise<ChatMessage[] | undefined>

/** A chat service. A fetch is given the messages so far, oldest first; it may answer in any order, and some again. */
interface ChatSource {
  /** Tells the user's conversations apart. */
  name: string
  /** What came after them; while there are none, the newest page. */
  newer: Fetch
  /** The page before them; a shorter one is the last. */
  older: Fetch
  /** Answers whether the service has taken it. */
  send(said: Outgoing): Promise<boolean | undefined>
  /** What was read outlives the page, and what the user says is sent until the service replies. */
  isVital?: boolean
}

export type Chat = ReturnType<typeof useChat>

/** One open conversation, for a `ChatView`. Call `refresh` whenever there may be news, as often as you like. */
export function useChat(source: ChatSource) {
  /** What the service has listed. */
  const held = source.isVital ? heldOf(source.name) : shallowRef<ChatMessage[]>([])
  const outbox = (source.isVital ? vitalOutboxOf : outboxOf)(source.name)
  const messages = computed(() => merged(held.value, outbox))
  const runOlder = useNewest()
  let restarts = 0
  let reached: Promise<void> | undefined

  const { refresh, fetchNow, isCutOff } = useNews(askForNews, () => chat.state === 'loading' && (chat.state = 'failed'))

  const chat = shallowReactive({
    get messages() {
      return messages.value
    },
    get isUploading() {
      return outbox.some(({ state, content }) => state === 'sending' && !content)
    },
    get isCutOff() {
      return isCutOff.value
    },
    state: (held.value.length ? 'done' : 'loading') as 'loading' | 'failed' | 'done',
    older: (held.value.length < CHAT_PAGE ? 'ended' : 'idle') as 'idle' | 'loading' | 'failed' | 'ended',
    draft: draftOf(source.name),
    refresh,
    loadOlder,
    say,
    resend,
    restart,
    clear,
  })

  // Also when no reply has come, so that the user sees whether to send it again.
  watch(
    () => outbox.filter(({ state }) => state !== 'sending').length,
    (ended, before) => ended > before && refresh(),
  )

  async function askForNews() {
    const come = await look()
    // In need the user must know that nothing comes, whatever the reason. Only at the very first a refusal may say that
    // there is nothing yet.
    if (!come && source.isVital && (chat.state === 'done' || outbox.length)) throw new NoReply()
    return come
  }

  async function look() {
    const round = restarts
    const taken = outbox.filter(({ state }) => state === 'sent')
    const come = await source.newer(held.value)
    if (come && round === restarts) addNewer(come, taken)
    return come
  }

  /** The service had `taken` before it was asked: should it list them in other words, they go all the same. */
  function addNewer(come: ChatMessage[], taken: Outgoing[]) {
    const before = held.value
    held.value = merged(before, come.map(recognised))
    chat.state = 'done'
    const mayBeMore = come.length >= CHAT_PAGE && held.value !== before
    if (before.length && mayBeMore) return refresh()
    taken.forEach(drop)
    if (before.length) return
    for (const said of outbox) {
      if (!said.before && said.state !== 'failed') standBelow(said, held.value.at(-1))
    }
    if (mayBeMore) chat.older = 'idle'
  }

  /** What the user has said keeps its row, and its medium need not come back over the network. */
  function recognised(listed: ChatMessage) {
    const own = outbox.find((said) => isSame(listed, said))
    if (!own || held.value.some(({ id }) => id === listed.id)) return listed
    for (const later of outbox.slice(outbox.indexOf(own) + 1)) standBelow(later, listed)
    drop(own)
    return Object.assign(own, { state: undefined, before: undefined }, listed)
  }

  function drop(said: Outgoing) {
    if (outbox.includes(said)) outbox.splice(outbox.indexOf(said), 1)
  }

  function loadOlder() {
    if (chat.state === 'failed') return restart()
    if (chat.state === 'loading' || chat.older === 'loading') return
    if (chat.older === 'ended') return void toast('没有更多信息了')
    chat.older = 'loading'
    void runOlder(
      () => source.older(held.value),
      (come) => {
        held.value = merged(held.value, come ?? [])
        chat.older = !come ? 'failed' : come.length < CHAT_PAGE ? 'ended' : 'idle'
      },
    )
  }

  /** It stands among the messages at once. */
  function say(said: Said) {
    const message = outgoing(said, held.value.at(-1))
    outbox.push(message)
    send(message)
  }

  /** Looks first: the service may have taken it, though its reply and the lists since were lost. */
  async function resend(id: string) {
    const message = outbox.find((said) => said.id === id)
    if (!message) return
    message.state = 'sending'
    await (source.isVital ? reach(message.sender) : within(LOOK_PATIENCE, look()).catch(ignore))
    if (outbox.includes(message)) send(message)
  }

  function send(message: Outgoing) {
    message.before = chat.state === 'done' ? held.value : undefined
    void deliver(message, source.send, source.isVital ? isMissing : lookAfter)
  }

  /** The user sends it again, if it is not there. */
  const lookAfter = () => lookUp(look, () => true).then(() => false)

  async function isMissing(message: Outgoing) {
    await reach(message.sender)
    if (!outbox.includes(message) || userId() !== message.sender) return false
    message.before = held.value
    return true
  }

  /** All that wait share one look, and go in their order after it. */
  const reach = (user: string) =>
    (reached ??= inBackground(() => lookUntilRead(user)).finally(() => (reached = undefined)))

  /** Where it stays refused, as for want of a login, sending tells the user why: better twice than never. */
  async function lookUntilRead(user: string) {
    for (let refusals = 0; refusals < 3 && userId() === user;) {
      // Who must log in is soon asked to.
      await networkOr(refusals ? 1000 : RETRY_AFTER)
      const outcome = await outcomeOf(look())
      if (outcome === 'done') return
      if (outcome === 'refused') refusals++
    }
  }

  /** Drops the replies that are on their way. */
  function restart() {
    restarts++
    void runOlder(
      async () => undefined,
      () => {},
    )
    held.value = []
    Object.assign(chat, { state: 'loading', older: 'ended' })
    fetchNow()
  }

  /** After the service has cleared the history. */
  function clear() {
    outbox.filter(({ state }) => state !== 'sending').forEach(drop)
    restart()
  }

  /** What is older stays for the user to judge: help might go to where they were. */
  function sendFailed() {
    const isCurrent = ({ state, writtenAt }: Outgoing) => state === 'failed' && Date.now() - writtenAt < AN_HOUR
    for (const { id } of outbox.filter(isCurrent)) void resend(id)
  }

  refresh()
  if (source.isVital) sendFailed()
  return chat
}
