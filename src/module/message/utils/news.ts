import { onResume } from '@/common/phone/app'
import { onScopeDispose, ref } from 'vue'
import { onNotification } from './SocketMessage'

/** Counts what chats have asked of the service, also after their page: it clears unread counts and adds messages. */
export const chatsAsked = ref(0)

/** Calls the action whenever messages may have come, as long as the component lives. */
export function onChatNews(action: () => unknown) {
  onScopeDispose(onNotification('chat', action))
  // A socket can look open after a sleep in which it heard nothing.
  onScopeDispose(onResume(action))
}
