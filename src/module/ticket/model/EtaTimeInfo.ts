import { list, record, texts, type RecordOf } from '@/common/model/record'

/** A time slot for a visit. */
export const ObjResult = record(texts('Id', 'Name', 'BeginTime', 'EndTime'))
export type ObjResult = RecordOf<typeof ObjResult>

export const EtaTimeInfo = record({ objResult: list(ObjResult) })
