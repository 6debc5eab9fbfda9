import { orNone, outcomeOf } from '@/common/http/outcome'
import { uploadFiles } from '@/common/http/uploads'
import { toast } from '@/common/utils/toast'
import type { Arrival } from '../model/Arrival'
import { LineState } from '../model/codes'
import { lookAtLine } from './lookAtLine'
import { matchFace } from './matchFace'
import { BookBusiness } from './stayHttp'

/** After `refused` another photo may do; after `failed` it would not help. The guest has been told either way. */
export async function checkInByFace(arrival: Arrival, face: File): Promise<'done' | 'refused' | 'failed'> {
  const match = await orNone(matchFace(face, arrival.idCardPhoto), 'quietly')
  if (!match) return fail('请求失败')
  if (!match.score) {
    toast(`人脸对比不通过！${match.reason ? `${match.reason}!` : ''}`)
    return 'refused'
  }

  const [Photo, CertFront, CertBack] = await addressesOf([face, arrival.frontImage, arrival.backImage])
  if (!Photo || !CertFront || !CertBack) return fail('上传失败！')

  const guest = { CertNo: arrival.idNumber, UserName: arrival.holderName, Telephone: arrival.contactPhone }
  const registration = { Similarity: match.score, ...guest, CertFront, CertBack, Photo }
  const { orderInfo, roomLine } = arrival
  const isCheckedIn = () => lookAtLine(orderInfo, roomLine, ({ GetState }) => GetState === LineState.taken)
  const outcome = await outcomeOf(BookBusiness(roomLine.Id, registration, isCheckedIn))
  if (outcome === 'unknown') return 'failed'
  // An earlier try may have gone through unheard, and then every further one is refused.
  if (outcome === 'done' || (await isCheckedIn()) !== 'happened') return outcome
  toast('入住成功')
  return 'done'
}

function fail(message: string) {
  toast(message)
  return 'failed' as const
}

/** Uploads the pictures that have no address yet. Empty unless all of them got one. */
async function addressesOf(pictures: (File | string)[]) {
  const files = pictures.filter((picture) => picture instanceof File)
  const uploaded = await orNone(uploadFiles(files), 'quietly')
  if (uploaded?.length !== files.length) return []
  return pictures.map((picture) => (picture instanceof File ? uploaded.shift() : picture))
}
