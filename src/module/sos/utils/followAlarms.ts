import { userId } from '@/common/http/fields'
import { inBackground } from '@/common/navigation/flow'
import { poll } from '@/common/navigation/poll'
import { onConnectivityChange } from '@/common/phone/connectivity'
import { onNotification } from '@/module/message'
import { watch } from 'vue'
import { getAlarmStatus } from './alarms'
import { sendWaiting } from './outbox'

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
