import { getRecord } from '@/common/constant/SpStorage'
import { userId } from '@/common/http/fields'
import { storedAccount } from '@/common/http/login'
import { integer, list, record, text } from '@/common/model/record'
import { encodeJson } from '@/common/utils/json'
import { AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { isCurrent, isUnconfirmed, TOLD_FOR, type RaisedAlarm } from '../model/RaisedAlarm'

const KeptAlarm = record({ account: text, user: text, tapped: integer, since: integer, before: list(AlarmStatusInfo) })

/** What the phone keeps of an alarm: nothing once it is known whether the desk has it. */
export const toKeep = (alarm?: RaisedAlarm) =>
  isUnconfirmed(alarm)
    ? encodeJson(KeptAlarm.toJson({ ...alarm, account: storedAccount(), user: userId() || alarm?.user }))
    : ''

/** The silent alarm that the app's end has cut short. It is no other account's. */
export function keptAlarm(): RaisedAlarm | undefined {
  const { account, user, tapped = 0, since = 0, before } = getRecord('silentAlarm', KeptAlarm) ?? {}
  if (Date.now() - since >= TOLD_FOR || !account || account !== storedAccount()) return undefined
  const alarm: RaisedAlarm = { state: 'unknown', user, tapped, time: since, since, before, tries: 1, logins: 0 }
  return isCurrent(alarm) ? alarm : { ...alarm, state: 'lost' }
}
