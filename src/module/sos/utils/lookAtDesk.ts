import { userId } from '@/common/http/fields'
import { loginRefusedAt, repeatLogin } from '@/common/http/login'
import type { RaisedAlarm } from '../model/RaisedAlarm'
import { SelectAlarmStatus } from './goHttp'

const FIRST_PAUSE = 5 * 60_000

/** What the desk lists; none where it refuses to say. The login that an alarm `inNeed` lacks is made first. */
export async function lookAtDesk(inNeed?: RaisedAlarm) {
  if (inNeed && (!userId() || loginRefusedAt())) await logInFor(inNeed)
  return { alarms: await SelectAlarmStatus(Boolean(inNeed)) }
}

/** A login that was refused is tried ever more rarely: a strict service may lock the account. */
async function logInFor(alarm: RaisedAlarm) {
  const refusedAt = loginRefusedAt()
  if (refusedAt && Date.now() - refusedAt < FIRST_PAUSE * 2 ** alarm.logins) return
  if (refusedAt) alarm.logins++
  await repeatLogin({ toast: 'never' })
}
