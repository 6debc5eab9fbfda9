import { text, type Model } from '../model/record'
import { isObject, type Json } from '../utils/json'
import { present } from '../utils/text'
import { NoReply } from './NoReply'

/** The envelope of every service's reply. */
export interface BaseHttpRep {
  resultcode: string
  resultcontent: string
  totalRows?: string
  data: unknown
  /** The whole reply: some services answer beside `data`. */
  json: Json
}

export const readEnvelope = (json: Json): BaseHttpRep => ({
  resultcode: text.read(json.resultcode) ?? '0',
  resultcontent: present(text.read(json.resultcontent)) ?? '请求失败',
  totalRows: text.read(json.totalRows),
  data: json.data ?? undefined,
  json,
})

/** Reads `data` as one record. A success without it is as good as no reply. */
export function getObject<T>(model: Model<T>) {
  return ({ data }: BaseHttpRep): T => {
    if (!isObject(data)) throw new NoReply()
    return model.fromJson(data)
  }
}

/** Reads `data`, or the list under one of its keys, as records; empty when there is no list. */
export function getList<T>(model: Model<T>, key?: string) {
  return ({ data }: BaseHttpRep): T[] => model.fromJsonList(key && isObject(data) ? data[key] : data)
}

export const getText = ({ data }: BaseHttpRep) => text.read(data)
