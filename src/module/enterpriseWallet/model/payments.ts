import { record, texts, type RecordOf } from '@/common/model/record'

/** What a dynamic payment code holds; it serves for one payment. */
export const DynamicInfo = record(texts('ManagerId', 'TempOrderId', 'TempPassWord'))

/** The user's account at the merchant service. A fixed payment code holds its `Id`. */
export const DocumentInfo = record(texts('Id'))

export const OrderPayInfo = record(texts('PayAmount'))

export const PayReq2 = record(texts('AppId', 'Package', 'SignType', 'NonceStr', 'TimeStamp', 'PaySign'))

/** A line of the statement. */
export const WailletDetailInfo = record(texts('Id', 'OrganName', 'DesOrganName', 'PayAmount', 'CreateTime', 'Status'))

/** Whose wallet has paid whom. A merchant's own wallet often pays that merchant. */
export const partiesOf = ({ OrganName, DesOrganName }: RecordOf<typeof WailletDetailInfo>) =>
  [...new Set([OrganName, DesOrganName])].filter(Boolean).join(' → ')

const STATUSES: Record<string, string> = { 0: '未支付', 1: '已支付', 2: '已取消', 3: '支付中' }

export const getStatus = (Status = '') => STATUSES[Status] ?? '其他'
