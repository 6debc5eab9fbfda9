import { userId } from '@/common/http/fields'
import { inBackground } from '@/common/navigation/flow'
import { poll } from '@/common/navigation/poll'
import { SosChatPage } from '@/common/navigation/screens'
import { push } from '@/common/navigation/stack'
import { onConnectivityChange } from '@/common/phone/connectivity'
import { onNotification } from '@/module/message'
import { watch } from 'vue'
import { forgetAlarms, getAlarmStatus, raised } from './alarms'
import { sendWaiting } from './outbox'

// An alarm ends with its user, not with the shell, which every "back to the home" makes anew. It may have been raised
// before the login was there.
watch(userId, (_, before) => before && forgetAlarms(), { flush: 'sync' })

// Also when it is only found with the desk, its reply having been lost.
watch(
  () => raised.network?.state === 'done',
  (isWithDesk) => isWithDesk && push(SosChatPage),
)

/** For whoever is logged in. Answers the function that stops asking. */
export function followAlarms(): () => void {
  const stops = [
    watch(userId, catchUp, { immediate: true }),
    poll(15_000, getAlarmStatus),
    onNotification('alarmStatus', getAlarmStatus),
    onConnectivityChange((isOnline) => isOnline && catchUp()),
  ]
  return () => stops.forEach((stop) => stop())
}

function catchUp() {
  void inBackground(getAlarmStatus)
  sendWaiting()
}
