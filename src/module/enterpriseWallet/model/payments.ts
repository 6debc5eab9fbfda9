import { record, texts, type RecordOf } from '@/common/model/record'

/** What a dynamic payment code holds; it serves for one payment. */
export const DynamicInfo = record(texts('ManagerId', 'TempOrderId', 'TempPassWord'))
export type DynamicInfo = RecordOf<typeof DynamicInfo>

/** The user's account at the merchant service. A fixed payment code holds its `Id`. */
export const DocumentInfo = record(
  texts('Id', 'UserName', 'Name', 'IdentityCard', 'Telephone', 'Email', 'OrganId', 'OrganName', 'SysType'),
)

export const OrderPayInfo = record(texts('PayAmount'))

export const PayReq2 = record(texts('AppId', 'Package', 'SignType', 'NonceStr', 'TimeStamp', 'PaySign'))

/** A line of the statement. */
export const WailletDetailInfo = record({
  ...texts('Row', 'Id', 'ManagerId', 'OrganId', 'PayAmount', 'DesOrganId', 'CreateTime', 'Status'),
  ...texts('OrganName', 'DesOrganName', 'ProductName'),
})

const STATUSES: Record<string, string> = { 0: '未支付', 1: '已支付', 2: '已取消', 3: '支付中' }

export const getStatus = (Status = '') => STATUSES[Status] ?? '其他'
