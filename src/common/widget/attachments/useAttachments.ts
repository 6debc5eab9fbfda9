import { onScopeDispose, shallowReactive } from 'vue'
import { noneWithoutReply } from '../../http/NoReply'
import { toMainApi, uploadFileImage } from '../../http/uploads'
import { withLoading } from '../../navigation/loading'
import { player } from '../../phone/player'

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

/** The pictures, videos or voice notes of a form. Each is uploaded at once, and stays when that fails. */
export function useAttachments() {
  const items = shallowReactive<Attachment[]>([])

  function add(file: File | undefined, seconds?: number) {
    if (!file) return
    const item = shallowReactive<Attachment>({ file, localUrl: URL.createObjectURL(file), seconds, share: 0 })
    items.push(item)
    return send(item)
  }

  function remove(index: number) {
    for (const { localUrl } of items.splice(index, 1)) {
      if (player.isPlaying(localUrl)) player.stop()
      URL.revokeObjectURL(localUrl)
    }
  }

  onScopeDispose(() => items.forEach(({ localUrl }) => URL.revokeObjectURL(localUrl)))

  return { items, add, remove, addresses: () => items.flatMap(({ address }) => address ?? []) }
}

/** Starts the upload of an attachment that has no address yet, or joins the one under way. */
export function send(item: Attachment) {
  if (!item.address) item.upload ??= upload(item).finally(() => (item.upload = undefined))
  return item.upload
}

/** Before a form is sent: waits for the uploads, tries failed ones again, and answers whether all are through. */
export async function finishUploads(items: Attachment[]) {
  await withLoading('上传中...', () => Promise.all(items.map(send)))
  return items.every(({ address }) => address)
}

async function upload(item: Attachment) {
  item.share = 0
  const manner = { ...toMainApi, loading: undefined, onProgress: (share: number) => (item.share = share) }
  item.address = await uploadFileImage(item.file, manner).catch(noneWithoutReply)
}
