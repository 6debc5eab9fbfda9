import { recordInBackground } from '@/common/phone/Record'
import { until } from '@vueuse/core'
import { computed, watch } from 'vue'
import { isRunning, raised } from './alarms'
import { currentSender } from './goHttp'
import { deliver } from './outbox'

const SEGMENT = 30_000

/** From the tap on: a phone that is locked right after it gives its microphone to none that begins later. */
export const isRecording = computed(() => Boolean(raised.silent && isRunning(raised.silent)))

watch(isRecording, (isOn, _, onEnd) => isOn && onEnd(record()), { flush: 'sync' })

function record() {
  const alarm = raised.silent!
  const sender = currentSender()
  return recordInBackground(SEGMENT, async (segment) => {
    await until(() => alarm.state).not.toBe('sending')
    // Also without a reply: the desk may have the alarm, and if not, this is all that tells of the user's need.
    if (alarm.state !== 'refused') deliver(segment, sender.id ? sender : currentSender())
  })
}
