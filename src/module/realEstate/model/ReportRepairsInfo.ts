/*
 * Describes one repair report as a flat record of texts, with its type and state also given as
 * names.
 */
import { record, texts, type RecordOf } from '@/common/model/record'

export const ReportRepairsInfo = record({
  ...texts('Row', 'Id', 'OrganId', 'UserType', 'UserId', 'Type', 'Address', 'Contact', 'ContactPhone', 'Contents'),
  ...texts('Remark', 'State', 'Operator', 'FinishTime', 'CreateTime', 'TypeName', 'StateName'),
})
export type ReportRepairsInfo = RecordOf<typeof ReportRepairsInfo>
