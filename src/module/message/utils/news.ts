import { actFor, unasked } from '@/common/navigation/flow'
import { onResume } from '@/common/phone/app'
import { onScopeDispose } from 'vue'
import { onNotification } from './SocketMessage'

/** Looks whenever messages may have come, as long as the component lives. Nobody has asked for that. */
export function onChatNews(action: () => unknown) {
  const look = () => actFor(unasked(), action)
  onScopeDispose(onNotification('chat', look))
  // A socket can look open after a sleep in which it heard nothing.
  onScopeDispose(onResume(look))
}
