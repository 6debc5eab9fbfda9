import { text } from '../model/record'
import { getText } from './BaseHttpRep'
import { request, type Request } from './request'

function formOf(files: File[]) {
  const form = new FormData()
  for (const file of files) form.append('file', file, file.name)
  return form
}

type Manner = Omit<Request<string>, 'body' | 'read'>

/** The main API's store, for head pictures, complaints and suggestions. */
export const toMainApi = { service: 'main', path: 'OSSFile/PostToQingluoyi' } as const

/** Stores one file and answers its address. `{ loading: undefined, toast: 'never' }` shows nothing at all. */
export const uploadFileImage = (file: File, manner: Partial<Manner> = {}) =>
  request({
    service: 'saas',
    path: 'Api/UploadPicture',
    loading: '上传中...',
    toast: 'always',
    heedsGateway: true,
    ...manner,
    body: formOf([file]),
    read: getText,
  })

/** Stores pictures with the picture service and answers their addresses in order. */
export async function uploadFiles(files: File[]) {
  if (!files.length) return undefined
  return request({
    service: 'picture',
    path: 'ApiHandler.ashx?Action=UploadFiles',
    loading: '上传中...',
    heedsGateway: true,
    body: formOf(files),
    read: ({ data }) => (Array.isArray(data) ? data.flatMap((address) => text.read(address) ?? []) : []),
  })
}
