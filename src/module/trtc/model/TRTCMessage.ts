import type { Json } from '@/common/utils/json'

/** "RECEIVED" says that the caller has given up. */
export type ActionBean = 'REQUEST_CHAT' | 'REJECT_PROACTIVE' | 'RECEIVED'

const TEXTS = ['senderId', 'senderNick', 'senderName', 'senderAvatarUrl', 'senderPhone', 'action'] as const

/** A call signal. */
export type TRTCMessage = { isVideoCall?: boolean; roomId?: number } & Partial<Record<(typeof TEXTS)[number], string>>

export type Invitation = TRTCMessage & { roomId: number }

/** None when a member has the wrong type. */
export function readTRTCMessage(json: Json): TRTCMessage | undefined {
  const members = Object.fromEntries(Object.entries(json).filter(([, value]) => value !== null))
  const { isVideoCall = false, roomId = 0 } = members
  const hasTexts = TEXTS.every((key) => typeof (members[key] ?? '') === 'string')
  return hasTexts && typeof isVideoCall === 'boolean' && Number.isInteger(roomId) ? members : undefined
}
