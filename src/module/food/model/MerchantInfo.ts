import { plainTexts, record, texts, type RecordOf } from '@/common/model/record'
import { RESTAURANT_KEYS } from './MerchantListInfo'

export const MerchantInfo = record({
  ...RESTAURANT_KEYS,
  ...plainTexts('fd_sf_BookFee'),
  ...texts('VideoUrl', 'IsRenling'),
})
export type MerchantInfo = RecordOf<typeof MerchantInfo>
