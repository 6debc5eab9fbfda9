import { listOrEmpty, record, texts, type RecordOf } from '@/common/model/record'

const Children = record(texts('id', 'label'))

/** A group of specifications, such as the colours. */
const RtnDataList = record({ ...texts('label'), children: listOrEmpty(Children) })
export type RtnDataList = RecordOf<typeof RtnDataList>

export const SellStyle = record({ rtnDataList: listOrEmpty(RtnDataList) })
