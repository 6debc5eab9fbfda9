/*
 * Takes a screen into a call's room and out again. enter runs visit against a time limit, and
 * visit loads the room code, opens the room and starts microphone and camera before it enters. The
 * shared room variable marks the stay: leave empties it, and error messages and sound switches
 * then reach nothing. Pictures and sound are reactive, so a screen can show the tracks and set the
 * switches.
 */
import { Constant } from '@/common/constant/Constant'
import { asMine, currentOwner, whileOpen } from '@/common/navigation/flow'
import { ignore, noteReason, within } from '@/common/utils/async'
import { showCommonDialog } from '@/common/widget/MyDialog'
import { onScopeDispose, shallowReactive, watch } from 'vue'
import { genTestSig, sdkAppId } from './GenerateTestUserSig'
import { loadRoom, type Room, type RoomEvents } from './room/Room'

const ENTRY_LIMIT = 15_000

/** A screen's stay in a call's room: camera, microphone and room are left with it. */
export function useRoom(on: Pick<RoomEvents, 'joined' | 'left' | 'ended'>) {
  const owner = currentOwner()
  const pictures = shallowReactive<{ own?: MediaStreamTrack; other?: MediaStreamTrack }>({})
  const sound = shallowReactive({ isSilent: false, onLoudspeaker: false })
  let room: Room | undefined
  let isWanted = true

  const tell = asMine((text: string) => showCommonDialog(text, { CancelText: '', onNullBack: false }))
  const error = (text: string) => void (room && tell(text))
  const failing = (text: string) => (reason: unknown) => (noteReason(reason), error(text))

  /** Answers whether the room was entered; if not, the user has been told. */
  async function enter(roomId: number, withCamera: boolean) {
    const isIn = await whileOpen(within(ENTRY_LIMIT, visit(roomId, withCamera)).catch(ignore), owner)
    if (isIn) return true
    leave()
    await tell('无法接通，请检查网络后重试')
    return false
  }

  async function visit(roomId: number, withCamera: boolean) {
    const open = await loadRoom()
    // The screen may have closed or the time limit run out while the code was loading; a room
    // opened now would start a microphone after leave had already run.
    if (!isWanted) return false
    room = open({ ...on, joined, error, picture: (whose, track) => (pictures[whose] = track) })
    // Not awaited: without a microphone or camera the room is entered all the same, and the user
    // is told.
    room.startMicrophone().catch(failing('无法使用麦克风，请在设置中允许使用麦克风'))
    if (withCamera) room.startCamera().catch(failing('无法使用相机，请在设置中允许使用相机'))
    const userId = Constant.userInfo?.smUiPhone ?? ''
    await room.enter({ sdkAppId, roomId, userId, userSig: genTestSig(userId) })
    return true
  }

  function joined() {
    // A switch may have been set while there was no room to pass it to, so both are applied on
    // joining.
    if (sound.isSilent) room?.silence(true)
    room?.routeSound(sound.onLoudspeaker)
    on.joined()
  }

  watch(
    () => sound.isSilent,
    (isSilent) => room?.silence(isSilent),
  )
  watch(
    () => sound.onLoudspeaker,
    (onLoudspeaker) => room?.routeSound(onLoudspeaker),
  )

  function leave() {
    room?.leave()
    room = pictures.own = undefined
    // This never turns true again, so after a leave a further enter opens no room.
    isWanted = false
  }

  onScopeDispose(leave)
  return { pictures, sound, enter }
}
