import { recordInBackground } from '@/common/phone/Record'
import { until } from '@vueuse/core'
import type { RaisedAlarm } from '../model/RaisedAlarm'
import { currentSender } from './goHttp'
import { deliver } from './outbox'

const SEGMENT = 30_000

/** Brings the sounds around the phone to the desk until the answered function is called. */
export function recordFor(alarm: RaisedAlarm) {
  let sender = currentSender()
  return recordInBackground(SEGMENT, async (segment) => {
    await until(() => alarm.state).not.toBe('sending')
    // Without a reply it is sent: the desk may have the alarm, and if not, this is all that tells of the user's need.
    if (alarm.state === 'refused' || (alarm.state === 'lost' && !sender.id)) return
    // The alarm may have come before the login. A logout must find the user known, for it ends the last segment.
    if (!sender.id) sender = currentSender()
    deliver(segment, sender)
  })
}
