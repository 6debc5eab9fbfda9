import { getRecord } from '@/common/constant/SpStorage'
import { userId } from '@/common/http/fields'
import { integer, list, record, text } from '@/common/model/record'
import { AN_HOUR } from '@/common/utils/dates'
import { encodeJson } from '@/common/utils/json'
import { AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { isUnconfirmed, type RaisedAlarm } from '../model/RaisedAlarm'

const KeptAlarm = record({ user: text, time: integer, seen: integer, before: list(AlarmStatusInfo) })

/** What the phone keeps of an alarm: nothing once it is known whether the desk has it. */
export const toKeep = (alarm?: RaisedAlarm) =>
  isUnconfirmed(alarm) ? encodeJson(KeptAlarm.toJson({ ...alarm, user: userId(), seen: Date.now() })) : ''

/** The silent alarm that the app's end has cut short within the last hour, also if it was raised before the login. */
export function keptAlarm(): RaisedAlarm | undefined {
  const { user, time = 0, seen = 0, before } = getRecord('silentAlarm', KeptAlarm) ?? {}
  const isMine = !user || user === userId()
  return isMine && Date.now() - seen < AN_HOUR ? { state: 'unknown', time, before } : undefined
}
