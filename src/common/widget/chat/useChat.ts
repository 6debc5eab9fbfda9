import { onScopeDispose, shallowReactive } from 'vue'
import { NoReply } from '../../http/NoReply'
import { toast } from '../../utils/toast'
import { useNewest } from '../list/useLoad'
import { merged, type ChatMessage, type Said } from './ChatMessage'

export const CHAT_PAGE = 10
const RETRY_AFTER = 3000

type Fetch = (held: ChatMessage[]) => Promise<ChatMessage[] | undefined>

/** A chat service. A fetch is given the messages so far, oldest first; it may answer in any order, and some again. */
interface ChatSource {
  /** What came after them; while there are none, the newest page. */
  newer: Fetch
  /** The page before them; a shorter one is the last. */
  older: Fetch
  /** Answers whether the service has taken it. */
  send(said: Said): Promise<boolean | undefined>
}

export type Chat = ReturnType<typeof useChat>

/** One open conversation, for a `ChatView`. Call `refresh` whenever there may be news, as often as you like. */
export function useChat(source: ChatSource) {
  const [runNewer, runOlder] = [useNewest(), useNewest()]
  let isFetching = false
  let mayHaveNews = false
  let retry: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(retry))

  const chat = shallowReactive({
    messages: [] as ChatMessage[],
    state: 'loading' as 'loading' | 'failed' | 'done',
    older: 'ended' as 'idle' | 'loading' | 'failed' | 'ended',
    refresh,
    loadOlder,
    send,
    restart,
  })

  function refresh() {
    mayHaveNews = true
    if (!isFetching) fetchNewer()
  }

  function fetchNewer() {
    clearTimeout(retry)
    isFetching = true
    mayHaveNews = false
    let wasAnswered = true
    const ask = () =>
      source.newer(chat.messages).catch((error) => {
        wasAnswered = !(error instanceof NoReply)
        throw error
      })

    void runNewer(ask, (come) => {
      isFetching = false
      if (come) addNewer(come)
      else if (chat.state === 'loading') chat.state = 'failed'
      if (mayHaveNews) fetchNewer()
      // Nobody will tell of this news a second time.
      else if (!wasAnswered) retry = setTimeout(refresh, RETRY_AFTER)
    })
  }

  function addNewer(come: ChatMessage[]) {
    const before = chat.messages.length
    chat.messages = merged(chat.messages, come)
    chat.state = 'done'
    if (come.length < CHAT_PAGE || chat.messages.length === before) return
    if (before) mayHaveNews = true
    else chat.older = 'idle'
  }

  function loadOlder() {
    if (chat.older === 'loading') return
    if (chat.older === 'ended') return void toast('没有更多信息了')
    chat.older = 'loading'
    void runOlder(
      () => source.older(chat.messages),
      (come) => {
        chat.messages = merged(chat.messages, come ?? [])
        chat.older = !come ? 'failed' : come.length < CHAT_PAGE ? 'ended' : 'idle'
      },
    )
  }

  /** Looks for it also when the reply was lost, so that the user sees whether to send it again. */
  async function send(said: Said) {
    try {
      return await source.send(said)
    } finally {
      refresh()
    }
  }

  /** After the service has cleared the history. Replies that are on their way are dropped. */
  function restart() {
    void runOlder(
      async () => undefined,
      () => {},
    )
    Object.assign(chat, { messages: [], state: 'loading', older: 'ended' })
    fetchNewer()
  }

  refresh()
  return chat
}
