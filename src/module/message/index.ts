export { onNotification } from './utils/SocketMessage'
export { followUser as startWithShell } from './utils/sockets'
