import { extname } from 'node:path'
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

serve('pictures/', (name, response) => {
  const drawing = drawPicture(name)
  response.writeHead(drawing ? 200 : 404, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' })
  response.end(drawing)
})
