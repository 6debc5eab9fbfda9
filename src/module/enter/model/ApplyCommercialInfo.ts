/*
 * Describes one application both as a value that reads replies and as a type derived from it, so
 * the two can't drift apart. `DataType` is merely cast: no check makes sure that the text is a
 * `SysType`.
 */
import type { SysType } from '@/common/constant/businessTypes'
import { record, text, texts, type Field, type RecordOf } from '@/common/model/record'

/** An application for a new organisation. `AuditStatus`: "0" waiting, "1" passed, "2" failed. */
export const ApplyCommercialInfo = record({
  ...texts('Row', 'Id', 'Name'),
  DataType: text as Field<SysType | undefined>,
  ...texts('OrganId', 'AuditStatus', 'AuditTime', 'CreateTime', 'ManagerId', 'FailureReason', 'UserId'),
  ...texts('AuditContext', 'UserName', 'ManagerName'),
})
export type ApplyCommercialInfo = RecordOf<typeof ApplyCommercialInfo>
