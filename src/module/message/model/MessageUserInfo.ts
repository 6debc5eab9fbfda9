import { record, texts } from '@/common/model/record'

/** The login of the user's account with the chat service. */
export const MessageUserInfo = record(texts('Id', 'Token', 'NickName', 'OrganId', 'OrganName', 'NotifyLoginCode'))
