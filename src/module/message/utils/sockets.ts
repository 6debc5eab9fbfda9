import { userId } from '@/common/http/fields'
import { isRenewingLogin } from '@/common/http/login'
import { inBackground, whileOpen } from '@/common/navigation/flow'
import { logOut } from '@/common/page/session'
import { toast } from '@/common/utils/toast'
import { watch } from 'vue'
import { NotificationSocket } from './NotificationSocket'
import { announce, CHAT_SYSTEM, readSocketMessage, type SocketMessage } from './SocketMessage'

const CHAT_LOGIN = '0'
const UserData = { appTypeID: '1', sysID: '61' }

/** Carries the chat's notifications and the call signals. */
const WebSocketManager: NotificationSocket = new NotificationSocket(
  import.meta.env.VITE_PLAIN_SOCKET_URL,
  (frame) => dispatch(readSocketMessage(frame)),
  // What came while the connection was down has not been told.
  () => WebSocketManager.isLoggedIn(CHAT_LOGIN) && announce('chat', {}),
)

/** Carries the same, and alone is believed about SOS and about a login elsewhere. */
const WebSocketManager2 = new NotificationSocket(import.meta.env.VITE_TLS_SOCKET_URL, (frame) => {
  const message = readSocketMessage(frame)
  if (message?.type === '4') return void (isRenewingLogin() || inBackground(forceLogout))
  if (message?.type === '6') announce('sosChat', message.inner)
  if (message?.type === '6' || message?.type === '2') announce('alarmStatus', message.inner)
  else dispatch(message)
})

/** Keeps both sockets open for whoever is logged in. Answers the function that stops it and closes them. */
export function followUser(): () => void {
  return watch(
    userId,
    (UserName, _, onCleanup) => {
      if (!UserName) return
      const both = [WebSocketManager, WebSocketManager2]
      both.forEach((manager) => manager.initSocket())
      onCleanup(() => both.forEach((manager) => manager.dispose()))
      WebSocketManager.logIn({ action: 'Login', DataType: '1', SystemName: '全域青萝驿', UserName, UserData })
      WebSocketManager2.logIn({ action: 'Login', DataType: '12', SystemName: '棠梨SOS', UserName })
    },
    // Not one more frame may reach a user who has logged out.
    { immediate: true, flush: 'sync' },
  )
}

/** Takes the `NotifyLoginCode` of the user's chat account. It holds until the sockets close. */
export function loginChat(UserName = '') {
  WebSocketManager.logIn({
    action: 'Login',
    DataType: CHAT_LOGIN,
    SystemId: '16',
    SystemName: CHAT_SYSTEM,
    UserName,
    UserData,
  })
}

/** Hands a signal to whoever is logged in under a name. Answers whether it has gone out; nothing says that it arrived. */
export function radioNotify(target: string, message: object) {
  const NotifyMessage = JSON.stringify(message)
  const frame = JSON.stringify({ action: 'RadioNotify', NotifyType: '0', NotifyArry: [target], NotifyMessage })
  return whileOpen(WebSocketManager.signal(frame))
}

function dispatch(message?: SocketMessage) {
  if (message?.fromChatSystem && WebSocketManager.isLoggedIn(CHAT_LOGIN)) {
    if (Array.isArray(message.inner.data ?? [])) announce('chat', message.inner)
  } else if (message?.type === '888888') announce('call', message.inner)
}

async function forceLogout() {
  await logOut()
  toast('您的账号在其他地方登录,如有异常请联系管理员')
}
