import { randomUUID } from 'node:crypto'
import type { IncomingMessage } from 'node:http'
import { WebSocketServer, type WebSocket } from 'ws'
import { accept, type Body } from './kit/route'
import { state } from './kit/state'
import { users } from './kit/users'

/** The app keeps two connections; SOS frames and the forced logout count only on the one meant for TLS. */
type Line = 'plain' | 'tls'

interface Connection {
  socket: WebSocket
  line: Line
  phone: string
  /** The user names of its login frames. */
  names: Set<string>
}

const open = state(() => [] as Connection[])
/** By user id: the latest login, and the phone that first came with it. */
const holders = state(() => ({}) as Record<string, { token: string; phone: string }>)

/** The open connections: all, those logged in under a name, or those of one line among them. */
export const connections = (name?: string, line?: Line) =>
  open.filter((it) => (name === undefined || it.names.has(name)) && (!line || it.line === line))

/** Sends any text as it stands. */
export function pushFrame(name: string, frame: string, line?: Line) {
  for (const { socket } of connections(name, line)) socket.send(frame)
}

/** The frame that carries a message; the chat system names itself in `SystemName`. */
export const aFrame = (message: object, outer: object = {}) =>
  JSON.stringify({ action: 'Notify', ...outer, NotifyMessage: JSON.stringify(message) })

export function dropConnections() {
  for (const { socket } of open.splice(0)) socket.terminate()
}

/** Hear what one app sends to another. */
export const onRadio: ((to: string, message: Body) => void)[] = []

function receive(connection: Connection, { action, UserName, NotifyArry, NotifyMessage }: Body) {
  if (action === 'Login') {
    connection.names.add(UserName)
    connection.socket.send(JSON.stringify({ action, result: '登录成功' }))
    if (connection.line === 'tls') logOutOtherPhones(UserName, connection.phone)
  }
  if (action === 'RadioNotify')
    for (const name of NotifyArry) {
      pushFrame(name, JSON.stringify({ action, NotifyMessage }))
      for (const hear of onRadio) hear(name, JSON.parse(NotifyMessage))
    }
}

/** A phone that slept through a login elsewhere brings no new token when it comes back, so it is the one to go. */
function logOutOtherPhones(id: string, phone: string) {
  const token = users.find(({ profile }) => profile.sm_ui_ID === id)?.token ?? ''
  if (holders[id]?.token !== token) holders[id] = { token, phone }
  for (const other of connections(id, 'tls'))
    if (other.phone !== holders[id].phone) other.socket.send(aFrame({ MessageType: '4' }))
}

/** A browser is one phone, however often it reloads: a cookie tells them apart. */
const phoneOf = ({ headers }: IncomingMessage) => /\bsandboxPhone=([\w-]+)/.exec(headers.cookie ?? '')?.[1]

for (const line of ['plain', 'tls'] as const)
  accept(`socket/${line}`, (request, stream, head) => {
    const phone = phoneOf(request) ?? randomUUID()
    const server = new WebSocketServer({ noServer: true })
    if (line === 'tls') server.on('headers', (lines) => lines.push(`Set-Cookie: sandboxPhone=${phone}; Path=/sandbox`))
    server.handleUpgrade(request, stream, head, (socket) => {
      const connection = { socket, line, phone, names: new Set<string>() }
      open.push(connection)
      socket.on('error', () => socket.terminate())
      socket.on('close', () => open.includes(connection) && open.splice(open.indexOf(connection), 1))
      socket.on('message', (frame) => {
        try {
          if (String(frame) !== '*') receive(connection, JSON.parse(String(frame)))
        } catch {
          socket.close(1007, 'unreadable frame')
        }
      })
    })
  })
