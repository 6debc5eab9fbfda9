import { listOrEmpty, record, text, texts, type RecordOf } from '@/common/model/record'
import { format } from '@/common/utils/dates'

const addresses = listOrEmpty(text)

export const ComplaintsInfo = record({
  ...texts('Row', 'Id', 'DataType', 'DataTypeId', 'Source', 'UserId', 'Opinion'),
  /** HTML; none or empty until the complaint is answered. */
  Reply: text,
  ...texts('State', 'Department', 'DealerId', 'SignScore', 'CreateTime', 'DealTime'),
  VideoArray: addresses,
  VoiceArray: addresses,
  ImageArray: addresses,
})
export type ComplaintsInfo = RecordOf<typeof ComplaintsInfo>

/** The day of filing by the phone's clock; empty unless the service gave ten digits of seconds. */
export const filedOn = ({ CreateTime = '' }: ComplaintsInfo) =>
  /^\d{10}$/.test(CreateTime) ? format(new Date(Number(CreateTime) * 1000)) : ''
