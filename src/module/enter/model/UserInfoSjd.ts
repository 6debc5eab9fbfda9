import { record, texts, type RecordOf } from '@/common/model/record'

/** A merchant's account. It is handed from screen to screen and never stored. */
export const UserInfoSjd = record(
  texts('Id', 'Token', 'PassWord', 'UserName', 'NickName', 'Url', 'OrganId', 'OrganName', 'SysType'),
)
export type UserInfoSjd = RecordOf<typeof UserInfoSjd>
