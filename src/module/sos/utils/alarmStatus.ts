import { sosAlarms } from '@/common/constant/sosAlarms'
import { userId } from '@/common/http/fields'
import { orNone } from '@/common/http/outcome'
import { inBackground } from '@/common/navigation/flow'
import { poll } from '@/common/navigation/poll'
import { onConnectivityChange } from '@/common/phone/connectivity'
import { onNotification } from '@/module/message'
import { watch } from 'vue'
import { isOpenNetwork, isOpenSilent, isWaiting, type AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { SelectAlarmStatus } from './goHttp'
import { sendWaiting } from './outbox'
import { endSilentAlarm, followStatus } from './silentAlarm'

let asked = 0
/** Replies up to this one tell of a time that is over. */
let outdated = 0

// An alarm ends with its user's login, not with the shell, which every "back to the home" makes anew.
watch(userId, forgetAlarms, { flush: 'sync' })

/** Keeps the badges true for whoever is logged in. Answers the function that stops asking. */
export function followAlarms(): () => void {
  const stops = [
    watch(userId, beginWithUser, { immediate: true }),
    poll(15_000, getAlarmStatus),
    onNotification('alarmStatus', getAlarmStatus),
    onConnectivityChange((isOnline) => isOnline && sendWaiting()),
  ]
  return () => stops.forEach((stop) => stop())
}

function beginWithUser() {
  askAfresh()
  sendWaiting()
}

/** After an alarm, of which the replies that are on their way know nothing. */
export function askAfresh() {
  outdated = asked
  void inBackground(getAlarmStatus)
}

async function getAlarmStatus() {
  if (!userId()) return
  const turn = ++asked
  const alarms = await orNone(SelectAlarmStatus(), 'quietly')
  if (!alarms || turn <= outdated) return
  outdated = turn
  followStatus(alarms)
  if (!alarms.length) return
  sosAlarms.silent = badgeOf(alarms.filter(isOpenSilent))
  sosAlarms.network = badgeOf(alarms.filter(isOpenNetwork))
}

function badgeOf(open: AlarmStatusInfo[]) {
  if (open.length) return open.some(isWaiting) ? 'waiting' : 'handling'
}

function forgetAlarms() {
  outdated = asked
  sosAlarms.silent = sosAlarms.network = undefined
  endSilentAlarm()
}
