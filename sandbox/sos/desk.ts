/*
 * Plays the alarm desk. `attendTo` schedules the taking of an alarm and, from inside that step,
 * its closing, so the two run in order. Both go through `advance`, which changes the status,
 * pushes a frame and may add a chat message.
 */
import { answerCallsTo } from '../calls'
import { later } from '../kit/otherSide'
import { aFrame, pushFrame } from '../notifications'
import { picture } from '../pictures'
import type { Alarm } from './alarms'
import { aDeskMessage, messages } from './messages'

export const RESPONDER = { code: 'desk-0110', name: '接警员 小何', avatar: picture('avatar', 7) }
answerCallsTo(RESPONDER.code)

const notify = (userId: string, MessageType: string) => pushFrame(userId, aFrame({ MessageType }), 'tls')

function deskSays(...said: Parameters<typeof aDeskMessage>) {
  // Stored before the frame goes out, so a client that reloads on the frame finds the message.
  messages.push(aDeskMessage(...said))
  notify(said[0], '6')
}

function advance(alarm: Alarm, status: string, text: string) {
  // Status only moves forward: an alarm closed early at "2" is not set back to "1" when
  // `takeAlarm` runs, and nothing is sent twice.
  if (alarm.sm_al_Status >= status) return
  alarm.sm_al_Status = status
  notify(alarm.sm_al_UserID, '2')
  // Only network alarms get a chat text; silent and telephone ones get just the status frame.
  if (alarm.sm_al_NormaStatus === '1') deskSays(alarm.sm_al_UserID, text)
}

const takeAlarm = (alarm: Alarm) => advance(alarm, '1', '您好，这里是110接警台，已收到您的报警。请问发生了什么事？')

export const closeAlarm = (alarm: Alarm) => advance(alarm, '2', '本次报警已处理完毕。如仍需帮助，请再次报警。')

/** Long enough for a chat, a call, or some segments of a recording. */
export function attendTo(alarm: Alarm) {
  later(() => {
    takeAlarm(alarm)
    later(() => closeAlarm(alarm), 120)
  })
}

/** The desk answers a voice note in kind. */
export function answerAsDesk(userId: string, type: string) {
  const text =
    type === '3' ? '收到，救援人员正在赶来，请留在安全的地方并保持手机畅通。' : '画面已收到，已转给救援人员。'
  later(() => (type === '4' ? deskSays(userId, '/sandbox/sounds/3.wav', '4', '3') : deskSays(userId, text)), 3)
}
