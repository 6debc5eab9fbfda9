/*
 * Describes the picture records of a hotel and flattens its groups into one list of pictures.
 */
import { keyed, list, record, texts, type RecordOf } from '@/common/model/record'
import { splitPictures } from '@/common/utils/text'

/** One group of a hotel's pictures, such as "外观". */
export const HotelImage = record({
  ...texts('ht_hi_ImageTypeID', 'ht_hi_ImageTypeName'),
  subArray: keyed('SubArray', list(record(texts('ht_hi_ImageURL')))),
})

export const HotelIco = record(texts('ht_hi_ID', 'ht_hi_HotelID', 'ht_hi_ImageID', 'ht_hi_ImageName'))

/**
 * Keeps the order of groups and entries. A missing list, or a group without subArray, adds
 * nothing.
 */
export const picturesOf = (groups: RecordOf<typeof HotelImage>[] = []) =>
  groups.flatMap(({ subArray = [] }) => subArray).flatMap((entry) => splitPictures(entry.ht_hi_ImageURL))
