import { extname } from 'node:path'
import sharp from 'sharp'
import { ok, refuse, route, serve } from './kit/route'
import { sendFile } from './kit/sendFile'
import { newId, state } from './kit/state'
import { drawPicture } from './pictures'

/** What has been uploaded, by its address. */
export const uploads = state((): Record<string, File> => ({}))

/** Refuses an address that no upload has answered. */
export const uploaded = (address: string) => (uploads[address] ? address : refuse('文件不存在，请重新上传'))

function store(file: File = refuse('请选择要上传的文件')) {
  const address = `/sandbox/files/${newId()}${extname(file.name)}`
  uploads[address] = file
  return address
}

for (const address of ['main/OSSFile/PostToQingluoyi', 'saas/Api/UploadPicture', 'saas/Api/UploadFile'])
  route(address, ({ files }) => ok(store(files[0]), '上传成功'))

route('picture/ApiHandler.ashx', ({ files }) =>
  ok(
    files.map((file) => store(file)),
    '上传成功',
  ),
)

serve('files/', (name, response, request) => {
  const file = uploads[`/sandbox/files/${name}`]
  return file ? sendFile(file, response, request) : response.writeHead(404).end()
})

const rendered = new Map<string, Buffer>()

// Sent as bitmaps, like the platform's photos: a browser would have to lay a drawing out in the middle of scrolling.
serve('pictures/', async (name, response) => {
  const drawing = drawPicture(name)
  if (!drawing) return response.writeHead(404).end()
  if (!rendered.has(name)) {
    const width = /^(icon|avatar)\//.test(name) ? 192 : 750
    rendered.set(name, await sharp(Buffer.from(drawing)).resize(width).webp({ quality: 88, effort: 0 }).toBuffer())
  }
  response.writeHead(200, { 'content-type': 'image/webp', 'cache-control': 'max-age=3600' }).end(rendered.get(name))
})
