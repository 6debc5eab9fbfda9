import { record, texts, type RecordOf } from '@/common/model/record'

/** An organisation's application for the sales channel `ManagerId`, which is open with `Status` "1". */
export const OpenDitchInfo = record(
  texts('Id', 'ApplyId', 'OrganId', 'ManagerId', 'CreateTime', 'Status', 'OptionerId', 'OptionTime'),
)
export type OpenDitchInfo = RecordOf<typeof OpenDitchInfo>
