/*
 * Runs send along its native path against a plugin held in memory, which joins the pieces of a
 * body and keeps each request as a Response. The tests then read that Response back as text or as
 * a form, just as a server would parse it. They share the plugin's state, so each takes out the
 * request it made.
 */
import { expect, test, vi } from 'vitest'
import { send } from './send'

/**
 * Calls of vi.mock are moved above the imports, so what their factories use has to be hoisted as
 * well.
 */
const phone = vi.hoisted(() => {
  let body = ''
  const listeners = new Set<(sent: object) => void>()
  return {
    listeners,
    received: [] as Response[],
    isOffline: false,
    // Each piece is base64 with its own padding, so it is decoded before it joins the rest.
    append: async ({ base64 }: { base64: string }) => void (body += atob(base64)),
    discard: async () => void (body = ''),
    addListener: async (_: string, listener: () => void) => {
      listeners.add(listener)
      return { remove: () => listeners.delete(listener) }
    },
    async post({ id, contentType }: { id: string; contentType: string }) {
      const bytes = Uint8Array.from(body, (byte) => byte.charCodeAt(0))
      body = ''
      // Kept before the failure below, so that a request without a reply still counts as received.
      phone.received.push(new Response(bytes, { headers: { 'content-type': contentType } }))
      if (phone.isOffline) throw new Error('No reply')
      for (const sent of [
        { id, percent: 40 },
        { id: 'another', percent: 70 },
        { id, percent: 100 },
      ])
        listeners.forEach((listener) => listener(sent))
      return { status: 200, text: '\uFEFF{"price":12.0}' }
    },
  }
})
vi.mock('./platform', () => ({ isNative: true }))
vi.mock('@capacitor/core', () => ({ registerPlugin: () => phone }))
const url = 'https://example.com/'

test.each([
  ['{"name":"泸州","id":9007199254740993}', 'application/json; charset=utf-8'],
  [new URLSearchParams({ image: 'a+b/c=' }), 'application/x-www-form-urlencoded'],
])('%s leaves the phone as it is, and the reply comes back as text without its byte order mark', async (body, type) => {
  expect(await send({ url, body })).toEqual({ status: 200, text: '{"price":12.0}' })
  const request = phone.received.pop()!
  expect([request.headers.get('content-type'), await request.text()]).toEqual([type, String(body)])
})

test('a large upload arrives whole and reports only its own progress', async () => {
  // Crosses in three pieces of 524,288, 524,288 and 151,425 bytes. The piece size is no multiple
  // of 251, so a lost or swapped piece would break the pattern.
  const video = Uint8Array.from({ length: 1_200_001 }, (_, index) => index % 251)
  const body = new FormData()
  body.append('file', new File([video], '视频.mp4', { type: 'video/mp4' }))
  body.append('file', new File(['second'], 'a"\r\n.jpg'))
  const shares: number[] = []
  await send({ url, body, onProgress: (share) => shares.push(share) })

  const [first, second] = (await phone.received.pop()!.formData()).getAll('file') as [File, File]
  expect([first.type, await second.text()]).toEqual(['video/mp4', 'second'])
  const arrived = new Uint8Array(await first.arrayBuffer())
  expect(arrived.length === video.length && arrived.every((byte, index) => byte === video[index])).toBe(true)
  expect(shares).toEqual([0.4, 1])
  expect(phone.listeners.size).toBe(0)
})

test('a request that fails is not sent again', async () => {
  phone.isOffline = true
  await expect(send({ url, body: '{}' })).rejects.toThrow('No reply')
  // The tests above pop what they sent, so a single entry here means a single attempt.
  expect(phone.received).toHaveLength(1)
})
