import type { IncomingMessage, ServerResponse } from 'node:http'

/** Answers with a file, or with the range of it that is asked for: Safari plays no sound or video otherwise. */
export async function sendFile(file: Blob, response: ServerResponse, request: IncomingMessage) {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? []
  const isPart = Boolean(from || to)
  // Without a first position, the number counts back from the end.
  const start = from ? Number(from) : to ? Math.max(0, file.size - Number(to)) : 0
  const end = from && to ? Math.min(Number(to) + 1, file.size) : file.size
  if (isPart && start >= end) return response.writeHead(416, { 'content-range': `bytes */${file.size}` }).end()

  response.writeHead(isPart ? 206 : 200, {
    'content-type': file.type,
    'content-length': end - start,
    'accept-ranges': 'bytes',
    ...(isPart && { 'content-range': `bytes ${start}-${end - 1}/${file.size}` }),
  })
  response.end(Buffer.from(await file.slice(start, end).arrayBuffer()))
}
