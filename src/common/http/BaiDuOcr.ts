import { readIdCard, readPassport, type IdCardInfo, type PassportInfo } from '../model/certificates'
import { whileOpen } from '../navigation/flow'
import { getCompressImage } from '../phone/compress'
import { isObject } from '../utils/json'
import { toast } from '../utils/toast'
import { toBase64 } from '../utils/toBase64'
import { askCloud } from './ocrCloud'

/** The largest picture that the cloud is given. */
export const MOST_OCR_BYTES = 2_097_152

/** Reads the front of an ID card. One that cannot be read is toasted and gives none. */
export const getIdCard = (photo: File) =>
  recognise(photo, (jpeg) => recogniseIdCard(jpeg, 'front'), '身份证正面验证失败，请重新拍摄！')

export const getPassportInfo = (photo: File) => recognise(photo, recognisePassport, '护照验证失败，请重新拍摄！')

async function recognise<T>(photo: File, read: (jpeg: File) => Promise<T | undefined>, failure: string) {
  const jpeg = await getCompressImage(photo, MOST_OCR_BYTES)
  const info = jpeg && (await read(jpeg))
  if (!info) toast(failure)
  return info
}

/** `photo` is the holder's portrait as Base64, where it was asked for and found. */
export type ReadSide = IdCardInfo & { photo: string }

/** Sends the picture, or its address, and shows nothing. None when the cloud cannot read it; `NoReply` without an answer. */
export async function recogniseIdCard(
  picture: Blob | string,
  side: 'front' | 'back',
  withPortrait = false,
): Promise<ReadSide | undefined> {
  const form = new URLSearchParams({ id_card_side: side })
  if (typeof picture === 'string') form.set('url', picture)
  else form.set('image', await whileOpen(toBase64(picture)))
  if (withPortrait) form.set('detect_photo', 'true')

  const { image_status, words_result, photo } = await askCloud('rest/2.0/ocr/v1/idcard', form)
  if (image_status !== 'normal' || !isObject(words_result)) return undefined
  return { ...readIdCard(words_result), photo: typeof photo === 'string' ? photo : '' }
}

async function recognisePassport(picture: Blob): Promise<PassportInfo | undefined> {
  const form = new URLSearchParams({ image: await whileOpen(toBase64(picture)) })
  const { words_result } = await askCloud('rest/2.0/ocr/v1/passport', form)
  return isObject(words_result) ? readPassport(words_result) : undefined
}
