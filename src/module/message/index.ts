export { radioNotify } from './utils/sockets'
export { onNotification } from './utils/SocketMessage'
export { startWithShell } from './utils/startWithShell'
