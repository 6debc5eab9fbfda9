import { integer, record, texts, type RecordOf } from '@/common/model/record'
import { getSubstring, momentOf } from '@/common/utils/dates'
import type { ChatMessage } from '@/common/widget/chat/ChatMessage'

/** One message between the user and the desk. */
export const ChatInfo = record({
  ...texts('sos_cm_ID', 'sos_cm_RrID', 'sos_cm_Type', 'sos_cm_HeadImage', 'sos_cm_CreateTime'),
  ...texts('sos_cm_RdType', 'sos_cm_Content'),
  sos_cm_Times: integer,
})
export type ChatInfo = RecordOf<typeof ChatInfo>

/** By their codes. 0 is a silent alarm's recording, which no chat shows. */
export const KINDS = [undefined, 'video', 'picture', 'text', 'voice'] as const

export const toChatMessage = (info: ChatInfo): ChatMessage => ({
  id: info.sos_cm_ID ?? `${info.sos_cm_RrID} ${info.sos_cm_CreateTime}`,
  kind: KINDS[Number(info.sos_cm_RdType)],
  content: info.sos_cm_Content ?? '',
  seconds: info.sos_cm_Times || undefined,
  isOwn: info.sos_cm_Type !== '0',
  avatar: info.sos_cm_HeadImage,
  // Without a time it stands at the end, where it is seen.
  time: momentOf(info.sos_cm_CreateTime) ?? Date.now(),
  timeLabel: getSubstring(info.sos_cm_CreateTime),
})
