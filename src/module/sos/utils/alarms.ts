import { sosAlarms } from '@/common/constant/sosAlarms'
import { saveString } from '@/common/constant/SpStorage'
import { userId } from '@/common/http/fields'
import { loginRefusedAt, trustLogin } from '@/common/http/login'
import { orNone, outcomeOf, type Outcome } from '@/common/http/outcome'
import { inBackground } from '@/common/navigation/flow'
import { openDeskChat, reopenSos } from '@/common/page/openSos'
import { outliveBackKey } from '@/common/phone/app'
import { toast } from '@/common/utils/toast'
import { computed, reactive, watch } from 'vue'
import {
  isNetwork,
  isOpenNetwork,
  isOpenSilent,
  isSilent,
  isWaiting,
  type AlarmStatusInfo,
} from '../model/AlarmStatusInfo'
import { isCurrent, isMissing, isUnconfirmed, settle, TOLD_FOR, type RaisedAlarm } from '../model/RaisedAlarm'
import type { AlarmKind } from './goHttp'
import { keptAlarm, toKeep } from './keptAlarm'
import { lookAtDesk } from './lookAtDesk'
import { forgetUnclaimed } from './outbox'
import { sendAlarm } from './sendAlarm'
import { recordFor } from './silentAlarm'

/** How the last alarm of each kind stands. One from the user's other phone has no record here, but its badge. */
export const raised = reactive<{ [kind in AlarmKind]?: RaisedAlarm }>({})

let listed: AlarmStatusInfo[] | undefined
/** Only the reply to the last question counts: those before it may not know of an alarm yet. */
let question: { asked: number } | undefined

/** What got no reply may still arrive for 20 s, and is listed a little later. */
const ARRIVES_WITHIN = 25_000
const LONGEST_PAUSE = 5 * 60_000

/** Before it is repeated: a line that is only bad gets the first four tries soon. */
const pauseOf = ({ tries }: RaisedAlarm) => Math.min(ARRIVES_WITHIN * 2 ** Math.max(0, tries - 4), LONGEST_PAUSE)

const isRunning = ({ state }: RaisedAlarm) => state === 'sending' || state === 'unknown' || state === 'done'

/** From the tap on: a phone that is locked right after it gives its microphone to none that begins later. */
export const isRecording = computed(() => Boolean(raised.silent && isRunning(raised.silent)))

watch(isRecording, (isOn, _, onEnd) => isOn && onEnd(recordFor(raised.silent!)), { flush: 'sync' })

watch(
  () => toKeep(raised.silent),
  (text) => saveString('silentAlarm', text),
)

/** Also that of an earlier run, which is only taken up after a look at the desk. */
export const silentAlarm = () => raised.silent ?? keptAlarm()

outliveBackKey(() => raised.network?.state === 'sending' || isCurrent(silentAlarm()))

watch(
  () => raised.network?.state,
  (state, before) => {
    // Whoever records in secret may be watched.
    if ((state === 'refused' || state === 'unknown') && !isRecording.value) void reopenSos()
    if (state !== 'done' || (before === 'unknown' && isRecording.value)) return
    // It is found with the desk, though its reply was lost, which the user has just been told.
    if (before === 'unknown') toast('报警已发出')
    void openDeskChat()
  },
)

// An alarm ends with its user, not with the shell, which every "back to the home" makes anew. It may have been raised
// before the login was there.
watch(userId, (id, before) => (before || (raised.silent?.user ?? id) !== id) && forgetAlarms(), { flush: 'sync' })

export function raise(kind: AlarmKind) {
  const earlier = raised[kind]
  if (earlier?.state === 'sending') return
  // The user has read of those that failed, and tries another way.
  forgetFailed()
  // A login that was refused before the tap is no reason to give the alarm up.
  trustLogin()
  const now = Date.now()
  raised[kind] = { state: 'sending', tapped: now, time: now, since: now, before: listed, tries: 0, logins: 0 }
  void send(kind, raised[kind], earlier)
}

/** No closing page ends it. */
const send = (kind: AlarmKind, alarm: RaisedAlarm, earlier?: RaisedAlarm) =>
  inBackground(async () => {
    const isRepeat = alarm.tries++ > 0
    alarm.state = 'sending'
    // Whatever has gone wrong, the user must learn that the alarm may be missing.
    const outcome = await outcomeOf(sendAlarm(kind, alarm)).catch((): Outcome => 'unknown')
    const isRefused = outcome === 'refused'
    // A refused one does not take the place of one that counts.
    if (isRefused && earlier && isRunning(earlier) && raised[kind] === alarm) raised[kind] = earlier
    // A login as somebody else has ended it, and whoever raised it may count on help.
    if (isRefused && !isRepeat && userId() && !raised[kind]) {
      raised[kind] = alarm
      if (kind === 'silent') void reopenSos()
    }
    Object.assign(alarm, { state: isRefused && isRepeat ? 'unknown' : outcome, time: Date.now() })
    if (!isRefused) await getAlarmStatus()
  })

/** Keeps records and badges true. */
export async function getAlarmStatus() {
  const mine = (question = { asked: Date.now() })
  const silentNow = silentAlarm()
  // The login form that it waits at was left hours ago.
  if (silentNow?.state === 'sending' && !isCurrent(silentNow) && loginRefusedAt()) silentNow.state = 'refused'
  // Before a login claims it.
  if (isMissing(silentNow) && !isCurrent(silentNow)) forgetUnclaimed()
  // After its hour a network alarm is no reason to end the login of the user's other phone.
  const networkNow = isCurrent(raised.network) ? raised.network : undefined
  // Its recordings need the login as well.
  const inNeed = isRecording.value ? raised.silent : [silentNow, networkNow].find(isUnconfirmed)
  const reply = await orNone(lookAtDesk(inNeed), 'quietly')
  if (mine !== question) return
  // Only now: it may be over, and then nobody expects to be recorded.
  raised.silent ??= keptAlarm()
  const { network, silent } = raised
  // Many a service refuses to say that there are none. That ends no alarm, but holds none back either.
  const alarms = reply?.alarms
  listed = alarms ?? listed
  if (alarms && network) settle(network, isNetwork, alarms)
  if (alarms && silent) settle(silent, isSilent, alarms)
  if (silent?.state === 'unknown') carryOn(silent, reply && mine.asked)
  forgetFailed(TOLD_FOR)
  if (!alarms?.length) return
  sosAlarms.silent = badgeOf(alarms.filter(isOpenSilent))
  sosAlarms.network = badgeOf(alarms.filter(isOpenNetwork))
}

/** With a silent alarm that the desk does not list, or has told nothing of. */
function carryOn(alarm: RaisedAlarm, answered?: number) {
  if (!isCurrent(alarm)) return void (alarm.state = 'lost')
  // Its hour runs out while a login is wanting.
  if (!loginRefusedAt()) alarm.since = Date.now()
  // A dead zone may outlast the new login as well.
  if (!answered) alarm.hasRunOut = undefined
  // Whoever raised it may be in hiding, and cannot look at the phone again.
  if (answered && userId() && Math.abs(answered - alarm.time) > pauseOf(alarm)) void send('silent', alarm)
}

function badgeOf(open: AlarmStatusInfo[]) {
  if (open.length) return open.some(isWaiting) ? 'waiting' : 'handling'
}

function forgetFailed(age = 0) {
  for (const kind of ['network', 'silent'] as const) {
    const alarm = raised[kind]
    // A silent alarm without a reply has not failed yet: it is repeated.
    const hasFailed = isMissing(alarm) && !(kind === 'silent' && alarm?.state === 'unknown')
    if (hasFailed && Date.now() - alarm!.since >= age) delete raised[kind]
  }
}

function forgetAlarms() {
  listed = question = undefined
  for (const kind of ['network', 'silent'] as const) {
    // What is still on its way is not sent any more.
    if (raised[kind]) raised[kind].state = 'over'
    raised[kind] = sosAlarms[kind] = undefined
  }
  saveString('silentAlarm', '')
}
