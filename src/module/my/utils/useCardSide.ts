import { MOST_OCR_BYTES, recogniseIdCard } from '@/common/http/BaiDuOcr'
import { noneWithoutReply } from '@/common/http/NoReply'
import type { IdCardInfo } from '@/common/model/certificates'
import { getCompressImage } from '@/common/phone/compress'
import { choosePicture } from '@/common/widget/picture/pictures'
import { toast } from '@/common/utils/toast'
import { shallowReactive } from 'vue'

export interface CardSide {
  side: 'front' | 'back'
  state: 'empty' | 'reading' | 'read' | 'unread' | 'unreachable'
  photo?: File
  /** What was read from this very photo; only there when nothing that matters is missing. */
  info?: IdCardInfo
  choose(): Promise<void>
  recognise(photo: File): Promise<void>
}

/** One side of the ID card: its photo, which is read as soon as it is chosen. */
export function useCardSide(side: CardSide['side']) {
  const card = shallowReactive<CardSide>({ side, state: 'empty', choose, recognise })
  const failure = `身份证${side === 'front' ? '正面' : '背面'}验证失败，请重新拍摄！`
  const isComplete = (info: IdCardInfo) =>
    side === 'front' ? info.name && info.number : info.issueDate && info.expiryDate

  async function choose() {
    const chosen = await choosePicture(failure)
    if (!chosen) return
    const photo = await getCompressImage(chosen, MOST_OCR_BYTES)
    if (photo) await recognise(photo)
    else toast(failure)
  }

  async function recognise(photo: File) {
    Object.assign(card, { photo, state: 'reading', info: undefined })
    const answer = await recogniseIdCard(photo, side).then((info) => ({ info }), noneWithoutReply)
    // Another photo has taken its place meanwhile.
    if (card.photo !== photo) return
    if (answer?.info && isComplete(answer.info)) Object.assign(card, { state: 'read', info: answer.info })
    else card.state = answer ? 'unread' : 'unreachable'
    if (card.state === 'unread') toast(failure)
  }

  return card
}
