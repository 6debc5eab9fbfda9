import { list, record, texts, type RecordOf } from '@/common/model/record'

/** A complaint or suggestion to a property company, with its photos. */
export const SuggestInfo = record({
  ...texts('Row', 'Id', 'OrganId', 'UserType', 'UserId', 'Title', 'MyContent', 'CreateTime'),
  ResourceList: list(record(texts('Id', 'OrganId', 'ComplaintId', 'Url', 'CreateTime'))),
})
export type SuggestInfo = RecordOf<typeof SuggestInfo>
