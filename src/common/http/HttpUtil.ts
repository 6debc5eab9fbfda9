import { send } from '../phone/send'
import type { Outgoing } from '../phone/transport'
import { afterPaint, ignore } from '../utils/async'
import { decodeFirstRows, decodeJson, encodeJson, isObject, type Json } from '../utils/json'
import { NoReply } from './NoReply'

export type Body = Json | FormData | URLSearchParams

/** In characters: from where on a reply takes a phone some frames to read, and how much of it fills a screen. */
const [LONG, START] = [200_000, 40_000]

/** Posts a body exactly as given and answers the reply's object. No dialog, no toast, no token. */
export async function post(
  base: string,
  path: string,
  body: Body = {},
  onProgress?: Outgoing['onProgress'],
  onFirstRows?: (rows: unknown) => void,
) {
  const isForm = body instanceof FormData || body instanceof URLSearchParams
  const url = base + (isForm ? path : fillPath(path, body))
  const reply = await send({ url, body: isForm ? body : encodeJson(body), onProgress }).catch(ignore)
  // Queries and bodies carry secrets and stay out of the log.
  if (import.meta.env.MODE === 'development') console.debug(base + path.split('?')[0], reply?.status ?? 'no reply')

  if (!reply || reply.status >= 500) throw new NoReply()
  if (onFirstRows && reply.text.length > LONG) {
    onFirstRows(decodeFirstRows(reply.text.slice(0, START)))
    await afterPaint()
  }
  const json = reply.status === 200 ? decodeJson(reply.text) : { resultcode: '0', resultcontent: `${reply.status}` }
  if (!isObject(json)) throw new NoReply()
  return json
}

const fillPath = (path: string, body: Json) =>
  path.replace(/:(\w+)/g, (whole, key: string) => (key in body ? encodeURIComponent(String(body[key])) : whole))
