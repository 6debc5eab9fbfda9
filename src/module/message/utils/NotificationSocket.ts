import { onResume } from '@/common/phone/app'
import { onConnectivityChange } from '@/common/phone/connectivity'

const HEARTBEAT = 31_000
/** Without a heartbeat for so long the app has slept, and its connection may look open and be dead. */
const TRUSTED_FOR = 3 * HEARTBEAT
const HANDSHAKE_LIMIT = 15_000
const LONGEST_PAUSE = 30_000
/** A connection that ends sooner counts as a failed try, or a server that hangs up at once would be called non-stop. */
const STEADY_AFTER = 5000
/** Who is rung later than this finds nobody there. */
const SIGNAL_LASTS = 15_000

type LoginFrame = { action: 'Login'; DataType: string } & Record<string, unknown>

/** One connection to the notification server, kept alive from `initSocket` until `dispose`. */
export class NotificationSocket {
  private readonly address: string
  private readonly socketBack: (text: string) => void
  private readonly onOpen?: () => void
  private readonly logins = new Map<string, LoginFrame>()
  private socket?: WebSocket
  /** Whichever is due: the next try, the end of the handshake or the next heartbeat. */
  private timer?: ReturnType<typeof setTimeout>
  private trustedUntil = 0
  private failures = 0
  private waiting: (() => void)[] = []
  private watches?: (() => void)[]

  constructor(address: string, socketBack: (text: string) => void, onOpen?: () => void) {
    this.address = address
    this.socketBack = socketBack
    this.onOpen = onOpen
  }

  initSocket() {
    if (this.watches) return
    this.watches = [
      // A connection from before the network went may look open and be dead, also while it is away.
      onConnectivityChange(() => this.connectAfresh()),
      onResume(() => this.isOpen || this.connectAfresh()),
    ]
    this.connectAfresh()
  }

  /** Logs in to one of the server's systems: now, and first thing on every later connection. */
  logIn(frame: LoginFrame) {
    // A login that comes after `dispose` would be taken over by the next user.
    if (!this.watches) return
    this.logins.set(frame.DataType, frame)
    this.sendMessage(JSON.stringify(frame))
  }

  isLoggedIn = (DataType: string) => this.logins.has(DataType)

  /** What is sent while the connection is down is lost. */
  sendMessage(text: string) {
    if (this.isOpen) this.socket!.send(text)
  }

  /** While the connection is down a signal waits for the next one. Answers whether it has gone out in time. */
  async signal(text: string) {
    const isConnected = this.isOpen || (await this.nextConnection())
    if (isConnected) this.sendMessage(text)
    return isConnected
  }

  dispose() {
    for (const stop of this.watches ?? []) stop()
    this.watches = undefined
    this.logins.clear()
    this.waiting = []
    this.hangUp()
  }

  private get isOpen() {
    return this.socket?.readyState === WebSocket.OPEN && Date.now() < this.trustedUntil
  }

  private nextConnection() {
    return new Promise<boolean>((resolve) => {
      this.waiting.push(() => resolve(true))
      setTimeout(resolve, SIGNAL_LASTS, false)
    })
  }

  private connectAfresh() {
    this.failures = 0
    this.connect()
  }

  private connect() {
    this.hangUp()
    this.after(HANDSHAKE_LIMIT, () => this.retry())
    const socket = (this.socket = new WebSocket(new URL(this.address, location.href).href.replace(/^http/, 'ws')))
    let openedAt = Infinity
    socket.onopen = () => {
      openedAt = Date.now()
      this.heartbeatSocket()
      for (const frame of this.logins.values()) this.sendMessage(JSON.stringify(frame))
      for (const go of this.waiting.splice(0)) go()
      this.onOpen?.()
    }
    socket.onmessage = ({ data }) => typeof data === 'string' && this.socketBack(data)
    socket.onclose = () => {
      if (Date.now() - openedAt >= STEADY_AFTER) this.failures = 0
      this.retry()
    }
  }

  private heartbeatSocket() {
    this.trustedUntil = Date.now() + TRUSTED_FOR
    this.after(HEARTBEAT, () => {
      if (!this.isOpen) return this.connectAfresh()
      this.sendMessage('*')
      this.heartbeatSocket()
    })
  }

  /** At once, then after 1, 2, 4 … seconds. */
  private retry() {
    this.hangUp()
    this.after(this.failures && Math.min(1000 * 2 ** (this.failures - 1), LONGEST_PAUSE), () => this.connect())
    this.failures++
  }

  private hangUp() {
    clearTimeout(this.timer)
    if (this.socket) Object.assign(this.socket, { onopen: null, onmessage: null, onclose: null }).close()
    this.socket = undefined
  }

  private after(milliseconds: number, action: () => void) {
    clearTimeout(this.timer)
    this.timer = setTimeout(action, milliseconds)
  }
}
