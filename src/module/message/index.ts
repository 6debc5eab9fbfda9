export const MessageListPage = () => import('./page/MessageListPage.vue')
export { onNotification } from './utils/SocketMessage'
export { startWithShell } from './utils/startWithShell'
