import { send } from '../phone/send'
import type { Outgoing } from '../phone/transport'
import { ignore } from '../utils/async'
import { decodeJson, encodeJson, isObject, type Json } from '../utils/json'
import { NoReply } from './NoReply'

export type Body = Json | FormData | URLSearchParams

/** Posts a body exactly as given and answers the reply's object. No dialog, no toast, no token. */
export async function post(base: string, path: string, body: Body = {}, onProgress?: Outgoing['onProgress']) {
  const isForm = body instanceof FormData || body instanceof URLSearchParams
  const url = base + (isForm ? path : fillPath(path, body))
  const reply = await send({ url, body: isForm ? body : encodeJson(body), onProgress }).catch(ignore)
  // Queries and bodies carry secrets and stay out of the log.
  const address = base + path.split('?')[0]
  console.debug(address, reply?.status ?? 'no reply')

  // What a gateway says in a service's place is no answer of the service.
  if (reply?.status !== 200) throw Object.assign(new NoReply(), { status: reply?.status })
  const json = decodeJson(reply.text)
  if (!isObject(json)) {
    console.debug(address, 'gave no JSON')
    throw new NoReply()
  }
  return json
}

const fillPath = (path: string, body: Json) =>
  path.replace(/:(\w+)/g, (whole, key: string) => (key in body ? encodeURIComponent(String(body[key])) : whole))
