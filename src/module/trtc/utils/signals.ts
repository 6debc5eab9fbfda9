import { Constant } from '@/common/constant/Constant'
import { onNotification, radioNotify } from '@/module/message'
import { readTRTCMessage, type ActionBean, type TRTCMessage } from '../model/TRTCMessage'

/** The rooms that have rung or were dialled here. An invitation can come by both connections, and late. */
export const knownRooms = new Set<number>()

export function callPhone(action: ActionBean, roomId: number, isVideoCall: boolean, target: string) {
  const user = Constant.userInfo
  if (!user) return
  radioNotify(target, {
    MessageType: '888888',
    isVideoCall,
    roomId,
    senderId: user.smUiID,
    senderNick: null,
    senderName: user.smUiName ?? '',
    senderAvatarUrl: user.smUiHeadImage ?? '',
    senderPhone: user.smUiPhone ?? '',
    action,
  })
}

/** Answers the function that stops it. */
export const onSignal = (action: ActionBean, listener: (message: TRTCMessage) => unknown) =>
  onNotification('call', (inner) => {
    const message = readTRTCMessage(inner)
    return message?.action === action && listener(message)
  })

/** Another room's signal ends nothing here; one that names no room counts as meant. */
export const onSignalOf = (room: number, action: ActionBean, listener: () => unknown) =>
  onSignal(action, ({ roomId = room }) => roomId === room && listener())
