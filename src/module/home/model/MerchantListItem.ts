import { record, texts, type RecordOf } from '@/common/model/record'

/** One of the user's organisations on the merchant service. */
export const MerchantListItem = record(texts('Id', 'Name', 'SysType', 'SysTypeName', 'Logo', 'ManagerId'))
export type MerchantListItem = RecordOf<typeof MerchantListItem>
