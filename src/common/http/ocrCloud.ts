/*
 * Calls a recognition cloud in two POSTs through one helper: the first trades the client
 * credentials, sent in the query, for a token, and the second carries that token in its query and
 * the caller's body. Nothing is kept between calls.
 */
import { whileOpen } from '../navigation/flow'
import { send } from '../phone/send'
import { ignore } from '../utils/async'
import { decodeJson, isObject, type Json } from '../utils/json'
import { NoReply } from './NoReply'

/** One call to the recognition cloud, with a fresh token. Shows nothing; fails with `NoReply`. */
export async function askCloud(path: string, body: URLSearchParams | string): Promise<Json> {
  const { access_token } = await post('oauth/2.0/token', {
    grant_type: 'client_credentials',
    client_id: import.meta.env.VITE_OCR_CLIENT_ID,
    client_secret: import.meta.env.VITE_OCR_CLIENT_SECRET,
  })
  if (typeof access_token !== 'string') throw new NoReply()
  return post(path, { access_token }, body)
}

async function post(path: string, query: Record<string, string>, body?: URLSearchParams | string) {
  const url = `${import.meta.env.VITE_OCR_URL}${path}?${new URLSearchParams(query)}`
  const reply = await whileOpen(send({ url, body }).catch(ignore))
  // A failed send, a status outside 200 to 299 and a reply that is no JSON object all end alike.
  const json = reply && reply.status >= 200 && reply.status < 300 && decodeJson(reply.text)
  if (!isObject(json)) throw new NoReply()
  return json
}
