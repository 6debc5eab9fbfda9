import { orNone } from '@/common/http/outcome'
import { inBackground } from '@/common/navigation/flow'
import { usePoll } from '@/common/navigation/screen'
import { AN_HOUR } from '@/common/utils/dates'
import type { ChatMessage } from '@/common/widget/chat/ChatMessage'
import type { Outgoing } from '@/common/widget/chat/outbox'
import { CHAT_PAGE, useChat } from '@/common/widget/chat/useChat'
import { onNotification } from '@/module/message'
import { onScopeDispose } from 'vue'
import { toChatMessage } from '../model/ChatInfo'
import { SelectChatMessageApp, sendMessage, UpdateRead } from './goHttp'

const fetchPage = async (page: number, rows: number) => (await SelectChatMessageApp(page, rows))?.map(toChatMessage)

/** The service counts from the newest message, so the page is widened until no gap is left to those held. */
async function fetchNewest(held: ChatMessage[], rows = Math.max(CHAT_PAGE, held.length)) {
  const page = await fetchPage(1, rows)
  if (!page || !held.length) return page
  const ids = new Set(held.map(({ id }) => id))
  if (page.length === rows && !page.some(({ id }) => ids.has(id))) return fetchNewest(held, rows * 2)
  const oldest = page.findIndex(({ id }) => id === held[0]!.id)
  return oldest < 0 ? page : page.slice(0, oldest + 1)
}

/** What has waited for the network for hours must not read like news. It stays so, to be known again in the list. */
function sendDated(said: Outgoing) {
  const hours = Math.floor((Date.now() - said.writtenAt) / AN_HOUR)
  // An earlier try has left its own age.
  const words = said.content.replace(/^\d+小时前：/, '')
  if (said.kind === 'text' && hours > 0) said.content = `${hours}小时前：${words}`
  return sendMessage(said)
}

/** Tells why the desk's messages are refused: the user may have to log in to read them. */
const askAloud = () => SelectChatMessageApp(1, 1, 'refusal')

/** The conversation with the desk, kept current as long as the calling component lives. */
export function useDeskChat() {
  let isOpen = true
  let read: string | undefined
  let isRefused = false

  async function newer(held: ChatMessage[]) {
    const page = await fetchNewest(held)
    // Only the first in a row, or the login screen would come back every few seconds.
    if (!page && isOpen && !isRefused) void orNone(inBackground(askAloud), 'quietly')
    isRefused = !page
    if (!page) return undefined
    const newest = page[0]?.id
    if (isOpen && (!newest || newest !== read)) void orNone(inBackground(UpdateRead), 'quietly')
    read = newest
    // The history has been cleared.
    if (held.length && !page.some(({ id }) => held.some((message) => message.id === id))) chat.restart()
    return page
  }

  const chat = useChat({
    name: 'desk',
    newer,
    older: (held) => fetchPage(Math.floor(held.length / CHAT_PAGE) + 1, CHAT_PAGE),
    send: sendDated,
    isVital: true,
  })
  usePoll(3000, chat.refresh)
  onScopeDispose(onNotification('sosChat', chat.refresh))
  onScopeDispose(() => (isOpen = false))
  return chat
}
