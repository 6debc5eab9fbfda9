import { createHmac } from 'node:crypto'
import { inflateSync } from 'node:zlib'
import { WebSocketServer, type WebSocket } from 'ws'
import { GUIDE } from './chat/accounts'
import { later } from './kit/otherSide'
import { accept, serveScript, type Body } from './kit/route'
import { state } from './kit/state'
import { aFrame, onRadio, pushFrame } from './notifications'
import { picture } from './pictures'

/** Who is in a call's room: a browser, or without a socket someone whom the sandbox plays. */
interface Guest {
  roomId: number
  userId: string
  socket?: WebSocket
}

export const guests = state(() => [] as Guest[])
/** Every call signal that an app has sent. */
export const signals = state(() => [] as (Body & { to: string })[])

const others = (guest: Guest) => guests.filter((it) => it !== guest && it.roomId === guest.roomId)
const tell = ({ socket }: Guest, word: object) => socket?.send(JSON.stringify(word))
const joining = ({ socket, userId }: Guest) => ({
  type: 'joined',
  picture: socket ? undefined : picture('lake', userId),
})

export function enterRoom(guest: Guest) {
  guests.push(guest)
  tell(guest, { type: 'entered' })
  for (const other of others(guest)) {
    tell(other, joining(guest))
    tell(guest, { ...joining(other), makesOffer: Boolean(other.socket) })
  }
  return guest
}

function leaveRoom(guest: Guest) {
  if (!guests.includes(guest)) return
  guests.splice(guests.indexOf(guest), 1)
  for (const other of others(guest))
    if (other.socket) tell(other, { type: 'left' })
    else leaveRoom(other)
}

/** A signal as another user's app sends it. */
export const aSignal = (action: string, roomId: unknown, more: object = {}) =>
  aFrame({
    MessageType: '888888',
    isVideoCall: true,
    roomId,
    senderId: '20099',
    senderPhone: '13900139099',
    action,
    ...more,
  })

/** Calls a user, and waits for them in the room. */
export function ring(name: string, roomId: number, more: object = {}) {
  const caller = enterRoom({ roomId, userId: `caller-${roomId}` })
  pushFrame(name, aSignal('REQUEST_CHAT', roomId, more))
  return caller
}

const answering = new Set<string>()

/** The sandbox picks up for this notification name, unless the caller has given up by then. */
export const answerCallsTo = (name: string) => void answering.add(name)

answerCallsTo(GUIDE.phone)

onRadio.push((to, message) => {
  if (message.MessageType !== '888888') return
  signals.push({ ...message, to })
  const { action, roomId } = message
  if (action === 'REQUEST_CHAT' && answering.has(to))
    later(() => guests.some((it) => it.roomId === roomId) && enterRoom({ roomId, userId: to }), 3)
})

/** The sandbox's key is empty. */
function isSigned({ sdkAppId, userId, userSig }: Body) {
  const packed = Buffer.from(userSig.replaceAll('*', '+').replaceAll('-', '/'), 'base64')
  const { 'TLS.time': time, 'TLS.expire': expire, 'TLS.sig': sig } = JSON.parse(inflateSync(packed).toString())
  const signed = `TLS.identifier:${userId}\nTLS.sdkappid:${sdkAppId}\nTLS.time:${time}\nTLS.expire:${expire}\n`
  return userId && sig === createHmac('sha256', '').update(signed).digest('base64')
}

serveScript('calls/room.js', new URL('calls/room.js', import.meta.url))

// In place of the vendor's cloud. The first frame is the ticket; all later ones go to the others in the room.
accept('calls/room', (request, stream, head) =>
  new WebSocketServer({ noServer: true }).handleUpgrade(request, stream, head, (socket) => {
    socket.on('error', () => socket.terminate())
    socket.once('message', (frame) => {
      try {
        const ticket = JSON.parse(String(frame))
        if (!ticket.roomId || !isSigned(ticket)) return socket.close(1008, 'wrong ticket')
        const guest = enterRoom({ roomId: ticket.roomId, userId: ticket.userId, socket })
        socket.on('message', (word) => others(guest).forEach((other) => other.socket?.send(String(word))))
        socket.on('close', () => leaveRoom(guest))
      } catch {
        socket.close(1007, 'unreadable ticket')
      }
    })
  }),
)
