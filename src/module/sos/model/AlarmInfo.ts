/*
 * Reads the user's alarm records and words them for display, with a label for the type and a text
 * with its colour for the status.
 */
import { record, texts, type RecordOf } from '@/common/model/record'

/** One alarm of the user's records. */
export const AlarmInfo = record({
  ...texts('sm_al_ID', 'sm_al_Type', 'sm_al_TypeName', 'sm_al_CreateTime', 'sm_al_Status'),
  ...texts('sm_al_UserID', 'sm_al_UserName', 'sm_al_UserPhone', 'sm_al_ConnectTelePhone', 'sm_al_CertNo'),
  ...texts('sm_al_Longitude', 'sm_al_Latitude', 'sm_al_Address'),
})
export type AlarmInfo = RecordOf<typeof AlarmInfo>

/**
 * The defaults keep a missing half from being printed as "undefined".
 */
export const typeOf = ({ sm_al_Type = '', sm_al_TypeName = '' }: AlarmInfo) => sm_al_Type + sm_al_TypeName

/**
 * Whatever is neither "1" nor "2", even a missing status, counts as waiting.
 */
export function statusOf({ sm_al_Status }: AlarmInfo) {
  if (sm_al_Status === '1') return { text: '处理中..', color: '#36b76f' }
  if (sm_al_Status === '2') return { text: '处理完毕', color: '#0188d1' }
  return { text: '等待处理', color: '#ef5350' }
}
