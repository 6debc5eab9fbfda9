import { onScopeDispose, shallowReactive } from 'vue'
import { orNone } from '../../http/outcome'
import { toMainApi, uploadFileImage } from '../../http/uploads'
import { withLoading } from '../../navigation/loading'
import { player } from '../../phone/player'
import { usablePicture } from '../picture/pictures'

export interface Attachment {
  file: File
  /** The copy in the phone, which is shown and played whatever becomes of the upload. */
  localUrl: string
  /** A voice note's length. */
  seconds?: number
  /** Where the service keeps it, once the upload is through. */
  address?: string
  /** The upload under way, and its share from 0 to 1. */
  upload?: Promise<void>
  share: number
}

/**
 * The pictures, videos or voice notes of a form, from those that it was `left` with. Each is uploaded at once, and stays
 * when that fails.
 */
export function useAttachments(left: Attachment[] = []) {
  const items = shallowReactive<Attachment[]>([])
  for (const { file, seconds, address } of left) void send(Object.assign(append(file, seconds), { address }))

  function add(file: File | undefined, seconds?: number) {
    if (file) return send(append(file, seconds))
  }

  /** A picture as it was chosen. Making it smaller takes seconds; its tile stands, and holds the form back, meanwhile. */
  function addPicture(chosen: File) {
    const item = append(chosen)
    return keepBusy(item, async () => {
      const file = await usablePicture(chosen)
      if (!items.includes(item)) return
      if (!file) return remove(items.indexOf(item))
      item.file = file
      await upload(item)
    })
  }

  function append(file: File, seconds?: number) {
    const item = shallowReactive<Attachment>({ file, localUrl: URL.createObjectURL(file), seconds, share: 0 })
    items.push(item)
    return item
  }

  function remove(index: number) {
    for (const { localUrl } of items.splice(index, 1)) {
      if (player.isPlaying(localUrl)) player.stop()
      URL.revokeObjectURL(localUrl)
    }
  }

  onScopeDispose(() => items.forEach(({ localUrl }) => URL.revokeObjectURL(localUrl)))

  return { items, add, addPicture, remove, addresses: () => items.flatMap(({ address }) => address ?? []) }
}

/** Starts the upload of an attachment that has no address yet, or joins the one under way. */
export const send = (item: Attachment) => (item.address ? undefined : keepBusy(item, () => upload(item)))

const keepBusy = (item: Attachment, work: () => Promise<void>) =>
  (item.upload ??= work().finally(() => (item.upload = undefined)))

/** Before a form is sent: waits for the uploads, tries failed ones again, and answers whether all are through. */
export async function finishUploads(items: Attachment[]) {
  const awaited = [...items]
  await withLoading('上传中...', () => Promise.all(awaited.map(send)))
  return awaited.every(({ address }) => address)
}

async function upload(item: Attachment) {
  item.share = 0
  const manner = { ...toMainApi, loading: undefined, onProgress: (share: number) => (item.share = share) }
  item.address = await orNone(uploadFileImage(item.file, manner), 'quietly')
}
