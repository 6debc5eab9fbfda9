import { record, texts, type RecordOf } from '@/common/model/record'

/** A login on the merchant service. */
export const MerchantInfoSjgl = record(texts('Token', 'NickName', 'Url', 'OrganId', 'OrganName', 'SysType'))
export type MerchantInfoSjgl = RecordOf<typeof MerchantInfoSjgl>
