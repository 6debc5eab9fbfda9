/*
 * Plays the upload plugin for tests: chunks gather per id in a map, and post joins them, sends
 * them with fetch and returns the status and text of the reply.
 */
import type { Bridge, Plugin } from './bridge'

/** As RawHttpPlugin.java, before a server that begins its replies with a byte order mark. */
export function rawHttp(bridge: Bridge, onSite: (url: string) => URL): Plugin {
  const bodies = new Map<string, Buffer[]>()
  return {
    append: ({ id, base64 }) => void bodies.set(id, [...(bodies.get(id) ?? []), Buffer.from(base64, 'base64')]),
    discard: ({ id }) => void bodies.delete(id),
    async post({ id, url, contentType }) {
      const body = Buffer.concat(bodies.get(id) ?? [])
      // Forgotten before the request goes out, so after a failed post the chunks have to be
      // appended again.
      bodies.delete(id)
      const reply = await fetch(onSite(url), { method: 'POST', headers: { 'content-type': contentType }, body })
      bridge.emit('RawHttp.progress', { id, percent: 100 })
      // text() strips a leading byte order mark while decoding, so the mark is put in front by
      // hand.
      return { status: reply.status, text: `\uFEFF${await reply.text()}` }
    },
  }
}
