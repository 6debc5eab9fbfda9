/*
 * Takes a request to its handler and writes the reply as JSON, with planned mishaps in between.
 * Exact routes are tried first, then page prefixes, then 404. For a route the body is read and
 * handed to receive, which records it and returns the mishap due; the order of the checks that
 * follow decides whether the handler still runs.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { buffer } from 'node:stream/consumers'
import { setTimeout as sleep } from 'node:timers/promises'
import { receive } from './controls'
import { pages, Refusal, refuse, routes, type Call } from './route'

/** Answers one request to an address under /sandbox/. */
export async function answer(address: string, request: IncomingMessage, response: ServerResponse) {
  const handler = routes.get(address)
  if (!handler) {
    const [prefix, page] = [...pages].find(([start]) => address.startsWith(start)) ?? []
    return page ? page(address.slice(prefix!.length), response, request) : response.writeHead(404).end()
  }

  const call = await readCall(request)
  const { delay, ...mishap } = receive(address, call.body)
  if (mishap.lose) breakOff(response)
  if (delay) await (typeof delay === 'number' ? sleep(delay) : delay)
  if (mishap.drop) return breakOff(response)
  // The body is compared with undefined so that an empty text still counts as an answer; without a
  // status it goes out with 200.
  if (mishap.status || mishap.body !== undefined) return response.writeHead(mishap.status ?? 200).end(mishap.body)

  let reply: object
  try {
    reply = mishap.refuse ? refuse(mishap.refuse) : await handler(call)
  } catch (error) {
    // A refusal is an ordinary reply with status 200 and its own resultcode. Any other error goes
    // on to the caller.
    if (!(error instanceof Refusal)) throw error
    reply = { resultcode: error.resultcode, resultcontent: error.message, data: null }
  }
  // The connection was broken off before the handler ran, so its work stands but nothing more can
  // be written.
  if (mishap.lose) return
  response.writeHead(200, { 'content-type': 'application/json; charset=utf-8' }).end(JSON.stringify(reply))
}

/** After the head: a browser repeats a request by itself when no byte at all came back. */
const breakOff = (response: ServerResponse) =>
  response.writeHead(200, { 'content-length': 99 }).write('{', () => response.destroy())

async function readCall(request: IncomingMessage): Promise<Call> {
  const query = new URL(request.url!, 'http://sandbox').searchParams
  const type = request.headers['content-type'] ?? ''
  const bytes = await buffer(request)
  // Matches both multipart and URL-encoded forms; the rest is read as JSON, and an empty body
  // becomes an empty object so that handlers can read its fields.
  if (!type.includes('form')) return { query, files: [], body: bytes.length ? JSON.parse(bytes.toString()) : {} }

  // The parser of Response is borrowed here; it needs the original content type, which holds the
  // boundary of a multipart form.
  const form = await new Response(new Uint8Array(bytes), { headers: { 'content-type': type } }).formData()
  const files = form.getAll('file').filter((part) => typeof part !== 'string')
  return { query, files, body: Object.fromEntries(form) }
}
