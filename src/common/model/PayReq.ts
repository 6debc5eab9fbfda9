import type { Json } from '../utils/json'
import { record, texts, type RecordOf } from './record'

const keys = texts('appId', 'partnerid', 'prepayid', 'nonceStr', 'timeStamp', 'package', 'paySign', 'signType')
const asSpelled = record(keys)
const capitalised = (key: string) => key[0]!.toUpperCase() + key.slice(1)

/** What WeChat needs for a payment inside the app. Some services begin the keys with a capital. */
export const PayReq = {
  ...asSpelled,
  fromJson: (json: Json) =>
    asSpelled.fromJson(Object.fromEntries(Object.keys(keys).map((key) => [key, json[key] ?? json[capitalised(key)]]))),
}
export type PayReq = RecordOf<typeof PayReq>
