import { extname } from 'node:path'
import { ok, refuse, route, serve } from './kit/route'
import { newId, state } from './kit/state'
import { drawPicture } from './pictures'

/** What has been uploaded, by its address. */
export const uploads = state((): Record<string, File> => ({}))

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

serve('files/', async (name, response) => {
  const file = uploads[`/sandbox/files/${name}`]
  if (!file) return response.writeHead(404).end()
  response.writeHead(200, { 'content-type': file.type, 'content-length': file.size })
  response.end(Buffer.from(await file.arrayBuffer()))
})

serve('pictures/', (name, response) => {
  const drawing = drawPicture(name)
  response.writeHead(drawing ? 200 : 404, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' })
  response.end(drawing)
})
