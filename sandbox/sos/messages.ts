/*
 * Builds the chat messages of both sides in one shape and keeps the shared list, seeded with a
 * short conversation for the `READY` user.
 */
import { newId, state } from '../kit/state'
import { dateTime } from '../kit/time'
import { READY } from '../kit/users'

/** `type` is "1" video, "2" picture, "3" text or "4" voice. */
export const aDeskMessage = (userId: string, content: string, type = '3', seconds = '0') => ({
  userId,
  sos_cm_ID: newId(),
  sos_cm_RrID: newId(),
  sos_cm_Type: '0',
  sos_cm_RdType: type,
  sos_cm_Content: content,
  sos_cm_Times: seconds,
  sos_cm_CreateTime: dateTime(),
})

/**
 * Same arguments and fields as a desk message; only `sos_cm_Type` is overridden, "1" for the user
 * against "0" for the desk.
 */
export const aUserMessage: typeof aDeskMessage = (...said) => ({ ...aDeskMessage(...said), sos_cm_Type: '1' })

/**
 * The number is minutes ago, turned into days below: 180 / 1440 = 0.125.
 */
const EARLIER_TODAY = [
  [aUserMessage, 180, '我在翠岭北门的步道上迷路了'],
  [aDeskMessage, 179, '已看到您的位置，请留在原地。'],
  [aDeskMessage, 179, '景区巡逻员大约十分钟后到。'],
  [aUserMessage, 168, '已经见到巡逻员了，谢谢[抱拳]'],
] as const

/** Oldest first. */
export const messages = state(() =>
  EARLIER_TODAY.map(([aMessage, minutesAgo, text]) => ({
    ...aMessage(READY.id, text),
    sos_cm_CreateTime: dateTime(-minutesAgo / 1440),
  })),
)
