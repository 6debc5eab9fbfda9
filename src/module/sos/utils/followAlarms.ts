import { userId } from '@/common/http/fields'
import { inBackground } from '@/common/navigation/flow'
import { poll } from '@/common/navigation/poll'
import { onConnectivityChange } from '@/common/phone/connectivity'
import { hasUnsent } from '@/common/widget/chat/vitalOutbox'
import { onNotification } from '@/module/message'
import { effectScope, watch } from 'vue'
import { getAlarmStatus } from './alarms'
import { sendWaiting } from './outbox'
import { useDeskChat } from './useDeskChat'

/** For whoever is logged in. Answers the function that stops asking. */
export function followAlarms(): () => void {
  const stops = [
    watch(userId, catchUp, { immediate: true }),
    watch(userId, sendUnsent, { immediate: true }),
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

/** The desk's chat sends what was written in vain as it opens, and goes on when it has closed. */
function sendUnsent() {
  if (!hasUnsent('desk')) return
  const chat = effectScope(true)
  void inBackground(() => chat.run(useDeskChat))
  chat.stop()
}
