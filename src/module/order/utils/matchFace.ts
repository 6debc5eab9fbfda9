import { askCloud } from '@/common/http/ocrCloud'
import { record, text, texts } from '@/common/model/record'
import { whileOpen } from '@/common/navigation/flow'
import { toBase64 } from '@/common/utils/toBase64'

const Match = record({ ...texts('error_code', 'error_msg'), result: record({ score: text }) })

const aFace = (image: string, face_type: string) => ({
  image,
  image_type: 'BASE64',
  face_type,
  quality_control: 'NONE',
  liveness_control: 'NORMAL',
})

/** How like the card's portrait a face is, or why the cloud cannot say. What score is enough, the hotel decides. */
export async function matchFace(face: File, portrait: string): Promise<{ score?: string; reason?: string }> {
  const faces = [aFace(await whileOpen(toBase64(face)), 'LIVE'), aFace(portrait, 'IDCARD')]
  const { error_code, error_msg, result } = Match.fromJson(
    await askCloud('rest/2.0/face/v3/match', JSON.stringify(faces)),
  )
  return error_code === '0' && result?.score ? { score: result.score } : { reason: error_msg }
}
