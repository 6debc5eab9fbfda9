import { ref, shallowRef } from 'vue'
import { noteReason } from '../utils/async'
import { toast } from '../utils/toast'

/** The download that is under way. It goes on whichever screen closes, and never fails. */
export const download = shallowRef<Promise<void>>()
export const percent = ref(0)

export function startDownload(url: string) {
  percent.value = 0
  download.value = import('../phone/installPackage')
    .then(({ installPackage }) => installPackage(url, (share) => (percent.value = Math.floor(share * 100))))
    .catch((error) => (noteReason(error), toast('更新失败，请重试')))
    .finally(() => (download.value = undefined))
}
