import { shallowReactive } from 'vue'
import { MOST_OCR_BYTES, recogniseIdCard, type ReadSide } from '../../http/BaiDuOcr'
import { orNone } from '../../http/outcome'
import { withLoading } from '../../navigation/loading'
import { getCompressImage } from '../../phone/compress'
import { toast } from '../../utils/toast'

export interface CardSide {
  side: 'front' | 'back'
  state: 'empty' | 'reading' | 'read' | 'unread' | 'unreachable'
  /** In memory, or the address of a stored picture. */
  photo?: File | string
  /** What was read from this very photo; only there when nothing that matters is missing. */
  info?: ReadSide
  choose(): Promise<void>
  recognise(photo: File | string): Promise<void>
}

interface Options {
  /** Is given what to say of a file that cannot be read. */
  take(failure: string): Promise<File | undefined>
  isComplete(info: ReadSide): unknown
  /** The holder's portrait is cut out too, and a missing reply is toasted like an unread card. */
  forCheckIn?: boolean
  /** The address of a picture to start with. */
  stored?: string
}

/** One side of the ID card: its photo, which is read as soon as it is chosen. */
export function useCardSide(side: CardSide['side'], { take, isComplete, forCheckIn, stored }: Options) {
  const card = shallowReactive<CardSide>({ side, state: 'empty', choose, recognise })
  const failure = `身份证${side === 'front' ? '正面' : '背面'}验证失败，请重新拍摄！`

  async function choose() {
    const chosen = await take(failure)
    if (!chosen) return
    // Until the new photo is there, the form could still be sent with the old one.
    const photo = await withLoading('', () => getCompressImage(chosen, MOST_OCR_BYTES))
    if (photo) await recognise(photo)
    else toast(failure)
  }

  async function recognise(photo: File | string) {
    Object.assign(card, { photo, state: 'reading', info: undefined })
    const reading = recogniseIdCard(photo, side, forCheckIn).then((info) => ({ info }))
    const answer = await orNone(reading, 'quietly')
    // Another photo has taken its place meanwhile.
    if (card.photo !== photo) return
    if (answer?.info && isComplete(answer.info)) Object.assign(card, { state: 'read', info: answer.info })
    else card.state = answer ? 'unread' : 'unreachable'
    if (card.state === 'unread' || (forCheckIn && !answer)) toast(failure)
  }

  if (stored) void recognise(stored)
  return card
}
