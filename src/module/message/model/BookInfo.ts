import { listOrEmpty, record, text, texts, type RecordOf } from '@/common/model/record'

/** An entry of the address book. `Telephone` is the contact's user name in the chat, `UserId` the id there. */
export const DataList = record({
  ...texts('Id', 'UserId', 'GroupId', 'Name', 'NickName', 'HeadImageUrl', 'Company', 'Position', 'Telephone'),
  ...texts('SysUserId', 'IsSelf', 'IsFriend', 'FirstLetter', 'ShortLetter', 'FullLetter', 'Remark', 'CreateTime'),
  IsReg: text,
})
export type DataList = RecordOf<typeof DataList>

/** The entries under one letter. */
export const BookInfo = record({ Key: text, DataList: listOrEmpty(DataList) })
