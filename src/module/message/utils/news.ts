import { onResume } from '@/common/phone/app'
import { onScopeDispose, ref } from 'vue'
import { onNotification } from './SocketMessage'

/** Counts the fetches of chats that have ended, also after their page: each clears an unread count with the service. */
export const readings = ref(0)

/** Calls the action whenever messages may have come, as long as the component lives. */
export function onChatNews(action: () => unknown) {
  onScopeDispose(onNotification('chat', action))
  // A socket can look open after a sleep in which it heard nothing.
  onScopeDispose(onResume(action))
}
