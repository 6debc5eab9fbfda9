import { listOrEmpty, record, text, texts, type RecordOf } from '@/common/model/record'

/** A travel agency, which its service calls a shop. `Distance` is in metres. */
export const TravelInfo = record({
  ...texts('Id', 'Name', 'Address', 'Lng', 'Lat', 'Telephone', 'Distance'),
  PicArray: listOrEmpty(text),
})
export type TravelInfo = RecordOf<typeof TravelInfo>
