import { registerPlugin, type PluginListenerHandle } from '@capacitor/core'
import { toBase64 } from '../utils/toBase64'
import { multipart } from './multipart'
import { JSON_TYPE, TIME_OUT, type Incoming, type Outgoing } from './transport'

// The phone's own HTTP, which needs no CORS. Capacitor's would do but for one thing: it decodes every JSON reply
// natively, and long ids and 12.0 lose their digits. Ours is RawHttpPlugin in android/ and ios/.
const RawHttp = registerPlugin<{
  append(piece: { id: string; base64: string }): Promise<void>
  discard(body: { id: string }): Promise<void>
  post(request: { id: string; url: string; contentType: string; timeout: number }): Promise<Incoming>
  addListener(
    event: 'progress',
    handler: (sent: { id: string; percent: number }) => void,
  ): Promise<PluginListenerHandle>
}>('RawHttp')

/** A video crosses the bridge in pieces: as one text it would freeze the screen or exhaust the memory. */
const PIECE_SIZE = 512 * 1024
let requests = 0

export async function nativeSend({ url, body, onProgress }: Outgoing): Promise<Incoming> {
  const id = `${Date.now()}-${++requests}`
  const { bytes, type } = encode(body)
  const listener =
    onProgress && (await RawHttp.addListener('progress', (sent) => sent.id === id && onProgress(sent.percent / 100)))
  try {
    for (let from = 0; from < bytes.size; from += PIECE_SIZE) {
      await RawHttp.append({ id, base64: await toBase64(bytes.slice(from, from + PIECE_SIZE)) })
    }
    const reply = await RawHttp.post({ id, url, contentType: type, timeout: TIME_OUT })
    // A browser drops a byte order mark by itself.
    return { ...reply, text: reply.text.replace(/^\uFEFF/, '') }
  } catch (error) {
    void RawHttp.discard({ id })
    throw error
  } finally {
    void listener?.remove()
  }
}

function encode(body: Outgoing['body']) {
  if (body instanceof FormData) return multipart(body)
  const type = typeof body === 'string' ? JSON_TYPE : 'application/x-www-form-urlencoded'
  return { bytes: new Blob([String(body ?? '')]), type }
}
