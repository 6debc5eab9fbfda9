import { getRecord } from '@/common/constant/SpStorage'
import { isLoginRefused, storedAccount } from '@/common/http/login'
import { integer, list, record, text } from '@/common/model/record'
import { AN_HOUR } from '@/common/utils/dates'
import { encodeJson } from '@/common/utils/json'
import { AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { isUnconfirmed, type RaisedAlarm } from '../model/RaisedAlarm'

const KeptAlarm = record({ account: text, time: integer, seen: integer, before: list(AlarmStatusInfo) })

/** What the phone keeps of an alarm: nothing once it is known whether the desk has it. */
export const toKeep = (alarm?: RaisedAlarm) =>
  isUnconfirmed(alarm) ? encodeJson(KeptAlarm.toJson({ ...alarm, account: storedAccount(), seen: Date.now() })) : ''

const START = Date.now()

/** The silent alarm that the app's end has cut short, if it was started again within the hour. It is no other account's. */
export function keptAlarm(): RaisedAlarm | undefined {
  const { account, time = 0, seen = 0, before } = getRecord('silentAlarm', KeptAlarm) ?? {}
  // The stored login may be on its way for hours, but a login by hand must come within one.
  const isCurrent = (isLoginRefused() ? Date.now() : START) - seen < AN_HOUR
  return isCurrent && account && account === storedAccount() ? { state: 'unknown', time, before } : undefined
}
