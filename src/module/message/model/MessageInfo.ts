import { record, text, texts, type RecordOf } from '@/common/model/record'
import { isObject } from '@/common/utils/json'
import type { ChatMessage } from '@/common/widget/chat/ChatMessage'
import { getShowTime } from '../utils/getShowTime'

/** A medium's address comes as it is, or wrapped. A text may well read "null". */
export const content = {
  read: (json: unknown) => (typeof json === 'string' ? json : text.read(isObject(json) ? json.Url : json)),
}

/** `SendTime` is in epoch seconds. */
export const MessageInfo = record({
  ...texts('Id', 'SenderId', 'SenderHeadImageUrl', 'SendTime', 'MediaType'),
  Content: content,
})
export type MessageInfo = RecordOf<typeof MessageInfo>

/** In the order of their `MediaType`, from "0". */
export const KINDS = ['text', 'picture', 'voice', 'video'] as const

export const toChatMessage = (info: MessageInfo, ownId?: string): ChatMessage => ({
  id: info.Id ?? '',
  kind: KINDS.find((_, type) => info.MediaType === `${type}`),
  content: info.Content ?? '',
  isOwn: info.SenderId === ownId,
  avatar: info.SenderHeadImageUrl,
  time: Number(info.SendTime) * 1000 || 0,
  timeLabel: getShowTime(info.SendTime),
})
