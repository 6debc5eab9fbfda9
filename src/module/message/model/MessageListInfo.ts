import { record, text, texts, type RecordOf } from '@/common/model/record'
import { content } from './MessageInfo'

/** A conversation: the peer, and in `ChatData` the last message. */
export const MessageListInfo = record({
  ...texts('Id', 'OrganId', 'UserName', 'NickName', 'HeadImageUrl', 'NoReadCount', 'SendTime'),
  ChatData: record({ Content: content, MediaType: text }),
})
export type MessageListInfo = RecordOf<typeof MessageListInfo>
