/*
 * Adds the fields of the details reply to those a listed restaurant has too, so that both are read
 * alike.
 */
import { plainTexts, record, texts, type RecordOf } from '@/common/model/record'
import { RESTAURANT_KEYS } from './MerchantListInfo'

export const MerchantInfo = record({
  ...RESTAURANT_KEYS,
  ...texts('fd_sf_Lng', 'fd_sf_Lat', 'fd_sf_Phone', 'fd_sf_Introduce', 'VideoUrl', 'IsRenling'),
  ...plainTexts('fd_sf_BookFee'),
})
export type MerchantInfo = RecordOf<typeof MerchantInfo>
