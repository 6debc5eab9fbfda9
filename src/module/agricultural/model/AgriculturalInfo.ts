import { listOrEmpty, record, text, texts, type RecordOf } from '@/common/model/record'

/** A farm shop; `Distance` is in metres. */
export const AgriculturalInfo = record({
  ...texts('Id', 'Name', 'CityName', 'CountyName', 'Address', 'Distance'),
  PicArray: listOrEmpty(text),
})
export type AgriculturalInfo = RecordOf<typeof AgriculturalInfo>
