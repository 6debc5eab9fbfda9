import { askInTurn } from '@/common/phone/askInTurn'
import { platform } from '@/common/phone/platform'
import { ignore } from '@/common/utils/async'
import TRTC from 'trtc-sdk-v5'
import type { OpenRoom } from './Room'

const { EVENT, TYPE } = TRTC
const NO_LOG = 5

/** The room in Tencent's cloud. */
export const openSdkRoom: OpenRoom = (on) => {
  TRTC.setLogLevel(NO_LOG, false)
  const trtc = TRTC.create()
  const starting: Partial<Record<'room' | 'microphone' | 'camera', Promise<void>>> = {}
  let hasLeft = false

  trtc.on(EVENT.ERROR, ({ message }) => on.error(message))
  trtc.on(EVENT.KICKED_OUT, on.ended)
  trtc.on(EVENT.REMOTE_USER_ENTER, on.joined)
  trtc.on(EVENT.REMOTE_USER_EXIT, on.left)
  trtc.on(EVENT.REMOTE_VIDEO_AVAILABLE, ({ userId, streamType }) => {
    if (streamType === TYPE.STREAM_TYPE_MAIN) showOther(userId).catch(ignore)
  })
  trtc.on(EVENT.REMOTE_VIDEO_UNAVAILABLE, ({ streamType }) => {
    if (streamType === TYPE.STREAM_TYPE_MAIN) on.picture('other', undefined)
  })
  // A filter or a reconnection puts a new track in the old one's place.
  trtc.on(EVENT.TRACK, ({ userId, streamType, track }) => {
    if (track.kind === 'video' && streamType !== TYPE.STREAM_TYPE_SUB) on.picture(userId ? 'other' : 'own', track)
  })

  async function showOther(userId: string) {
    await trtc.startRemoteVideo({ userId, streamType: TYPE.STREAM_TYPE_MAIN })
    if (!hasLeft) on.picture('other', trtc.getVideoTrack({ userId }) ?? undefined)
  }

  async function smoothSkin() {
    const { default: BasicBeauty } = await import('trtc-sdk-v5/plugins/video-effect/basic-beauty')
    if (hasLeft) return
    trtc.use(BasicBeauty)
    await trtc.startPlugin('BasicBeauty', { beauty: 0.6 })
  }

  async function routeSound(toLoudspeaker: boolean) {
    await starting.microphone
    if (hasLeft) return
    if (platform === 'android') await TRTC.setCurrentSpeaker(toLoudspeaker ? TYPE.SPEAKER : TYPE.HEADSET)
    if (platform === 'ios') {
      const { AudioSession } = await import('@capgo/capacitor-audio-session')
      // The plugin reads an object, whatever its types say. It also skips the name that it was given last, though a new
      // call has reset the route since; so the ear, which may have any other name, gets a new one each time.
      await AudioSession.overrideOutput({ type: toLoudspeaker ? 'speaker' : `ear ${Date.now()}` } as never)
    }
  }

  /** Now, and once more when a start that was under way has come through. */
  async function stop(start: Promise<void> | undefined, end: () => Promise<void>) {
    await Promise.allSettled([end(), start])
    await end()
  }

  return {
    enter: (ticket) => (starting.room = trtc.enterRoom({ ...ticket, scene: TYPE.SCENE_RTC })),
    startMicrophone: () =>
      (starting.microphone = askInTurn(() =>
        trtc.startLocalAudio({ option: { profile: TYPE.AUDIO_PROFILE_STANDARD } }),
      )),
    async startCamera() {
      await (starting.camera = askInTurn(() => trtc.startLocalVideo({ option: { useFrontCamera: true } })))
      smoothSkin().catch(ignore)
    },
    silence: (isSilent) => void trtc.muteRemoteAudio('*', isSilent).catch(ignore),
    routeSound: (toLoudspeaker) => void routeSound(toLoudspeaker).catch(ignore),
    leave() {
      hasLeft = true
      trtc.off('*', undefined as never)
      Promise.allSettled([
        stop(starting.camera, () => trtc.stopLocalVideo()),
        stop(starting.microphone, () => trtc.stopLocalAudio()),
        stop(starting.room, () => trtc.exitRoom()),
      ])
        .then(() => trtc.destroy())
        .catch(ignore)
    },
  }
}
