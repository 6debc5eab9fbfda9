import { readFileSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'

/** What the app sent: JSON or form fields. Handlers check what they rely on, as the services do. */
// oxlint-disable-next-line no-explicit-any
export type Body = Record<string, any>

export interface Call {
  body: Body
  query: URLSearchParams
  files: File[]
}

type Handler = (call: Call) => object | Promise<object>
type RawHandler = (rest: string, response: ServerResponse, request: IncomingMessage) => unknown
type SocketHandler = (request: IncomingMessage, socket: Duplex, head: Buffer) => void

export const routes = new Map<string, Handler>()
export const pages = new Map<string, RawHandler>()
export const sockets = new Map<string, SocketHandler>()

/** Plays one request, named by service and path: `route('main/UserInfo/Login', …)`. */
export function route(address: string, handler: Handler) {
  if (routes.has(address)) throw new Error(`${address} is played twice`)
  routes.set(address, handler)
}

/** Answers everything under a prefix by hand: pictures, files, web pages. */
export const serve = (prefix: string, handler: RawHandler) => void pages.set(prefix, handler)

/** Hands the browser one of the sandbox's own scripts, which stands in for a plugin or an SDK. */
export const serveScript = (address: string, file: URL) =>
  serve(address, (_, response) =>
    response.writeHead(200, { 'content-type': 'text/javascript' }).end(readFileSync(file)),
  )

/** Takes the WebSocket connections to an address. */
export const accept = (address: string, handler: SocketHandler) => void sockets.set(address, handler)

export const ok = (data: unknown = null, resultcontent = '操作成功') => ({ resultcode: '200', resultcontent, data })

/** One page of rows, in whichever of the services' three spellings the body asks for it. */
export function paged<T>(all: T[], body: Body) {
  const page = body.page ?? body.Page ?? body.PageIndex ?? 1
  const rows = body.rows ?? body.Rows ?? body.PageSize ?? 10
  return { ...ok(all.slice((page - 1) * rows, page * rows)), totalRows: all.length }
}

export class Refusal extends Error {
  resultcode = '0'
}

/** The code of every refusal for a token that has run out, whichever login it is of. */
export const VOID_TOKEN = '401'

export function refuse(message: string, resultcode = '0'): never {
  throw Object.assign(new Refusal(message), { resultcode })
}
