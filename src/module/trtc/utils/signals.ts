import { Constant } from '@/common/constant/Constant'
import { onNotification, radioNotify } from '@/module/message'
import { readTRTCMessage, type ActionBean, type TRTCMessage } from '../model/TRTCMessage'

const knownRooms = new Set<number>()

export const isKnown = (room: number) => knownRooms.has(room)

/** Keeps a room from ringing until the answered function is called, and for the late copy of its invitation after. */
export function claimRoom(room: number): () => void {
  knownRooms.add(room)
  return () => setTimeout(() => knownRooms.delete(room), 5000)
}

/** Answers whether the signal has gone out, which takes until the next connection while there is none. */
export async function callPhone(action: ActionBean, roomId: number, isVideoCall: boolean, target: string) {
  const user = Constant.userInfo
  if (!user) return false
  return radioNotify(target, {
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
