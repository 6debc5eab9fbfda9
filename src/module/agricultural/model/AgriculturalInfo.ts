import { listOrEmpty, record, text, texts, type RecordOf } from '@/common/model/record'

/** A farm shop; `Distance` is in metres. */
export const AgriculturalInfo = record({
  ...texts('Row', 'Id', 'Name', 'ProviceId', 'ProviceName', 'CityId', 'CityName', 'CountyId', 'CountyName', 'Address'),
  ...texts('Lng', 'Lat', 'LinkMan', 'Phone', 'SortNo', 'ShortDes', 'OpenTime', 'CloseTime', 'IsOpen', 'Logo'),
  VideoUrl: text,
  PicArray: listOrEmpty(text),
  Distance: text,
})
export type AgriculturalInfo = RecordOf<typeof AgriculturalInfo>
