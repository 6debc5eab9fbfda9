import { userId } from '@/common/http/fields'
import { loginRefusedAt, repeatLogin } from '@/common/http/login'
import type { RaisedAlarm } from '../model/RaisedAlarm'
import { SelectAlarmStatus } from './goHttp'

const FIRST_PAUSE = 5 * 60_000

/** What the desk lists; none where it refuses to say. The login that a `waiting` alarm lacks is made first. */
export async function lookAtDesk(waiting?: RaisedAlarm) {
  if (waiting && (!userId() || loginRefusedAt())) await logInFor(waiting)
  return { alarms: await SelectAlarmStatus(Boolean(waiting)) }
}

/** A login that was refused is tried ever more rarely: a strict service may lock the account. */
async function logInFor(alarm: RaisedAlarm) {
  const refusedAt = loginRefusedAt()
  if (refusedAt && Date.now() - refusedAt < FIRST_PAUSE * 2 ** alarm.logins) return
  if (refusedAt) alarm.logins++
  await repeatLogin({ toast: 'never' })
}
