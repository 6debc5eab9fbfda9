import { onResume } from '@/common/phone/app'
import { onScopeDispose } from 'vue'
import { onNotification } from './SocketMessage'

/** Calls the action whenever messages may have come, as long as the component lives. */
export function onChatNews(action: () => unknown) {
  onScopeDispose(onNotification('chat', action))
  // A socket can look open after a sleep in which it heard nothing.
  onScopeDispose(onResume(action))
}
