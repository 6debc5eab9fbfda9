import { sosAlarms } from '@/common/constant/sosAlarms'
import { saveString } from '@/common/constant/SpStorage'
import { userId } from '@/common/http/fields'
import { isLoginRefused, repeatLogin } from '@/common/http/login'
import { orNone, outcomeOf, type Outcome } from '@/common/http/outcome'
import { inBackground } from '@/common/navigation/flow'
import { openDeskChat, reopenSos } from '@/common/page/openSos'
import { outliveBackKey } from '@/common/phone/app'
import { AN_HOUR } from '@/common/utils/dates'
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
import { isUnconfirmed, settle, type RaisedAlarm } from '../model/RaisedAlarm'
import { InsertAlarm, SelectAlarmStatus, type AlarmKind } from './goHttp'
import { keptAlarm, toKeep } from './keptAlarm'
import { recordFor } from './silentAlarm'

/** How the last alarm of each kind stands. One from the user's other phone has no record here, but its badge. */
export const raised = reactive<{ [kind in AlarmKind]?: RaisedAlarm }>({})

let listed: AlarmStatusInfo[] | undefined
/** Only the reply to the last question counts: those before it may not know of an alarm yet. */
let question: { asked: number } | undefined

/** What got no reply may still arrive for 20 s, and is listed a little later. */
const ARRIVES_WITHIN = 25_000
const LONGEST_PAUSE = 5 * 60_000

const isRunning = ({ state }: RaisedAlarm) => state !== 'refused' && state !== 'over'

/** Before it is repeated: ever longer while the repeats, or the questions before them, are turned down. */
const pauseOf = ({ refusals = 0 }: RaisedAlarm) => Math.min(ARRIVES_WITHIN * 2 ** refusals, LONGEST_PAUSE)

/** From the tap on: a phone that is locked right after it gives its microphone to none that begins later. */
export const isRecording = computed(() => Boolean(raised.silent && isRunning(raised.silent)))

watch(isRecording, (isOn, _, onEnd) => isOn && onEnd(recordFor(raised.silent!)), { flush: 'sync' })

watch(
  () => toKeep(raised.silent),
  (text) => saveString('silentAlarm', text),
)

/** Also that of an earlier run, which is only taken up after a look at the desk. */
const silentAlarm = () => raised.silent ?? keptAlarm()

outliveBackKey(() => raised.network?.state === 'sending' || isUnconfirmed(silentAlarm()))

watch(
  () => raised.network?.state,
  (state, before) => {
    // Whoever records in secret may be watched.
    if ((state === 'refused' || state === 'unknown') && !isRecording.value) void reopenSos()
    if (state !== 'done') return
    // It is found with the desk, though its reply was lost, which the user has just been told.
    if (before === 'unknown') toast('报警已发出')
    void openDeskChat()
  },
)

// An alarm ends with its user, not with the shell, which every "back to the home" makes anew. It may have been raised
// before the login was there.
watch(userId, (_, before) => before && forgetAlarms(), { flush: 'sync' })

/** Sends an alarm, which no closing page ends. A repeat is told how many refusals have come before it in a row. */
export const raise = (kind: AlarmKind, refusals?: number) =>
  inBackground(async () => {
    const isRepeat = refusals !== undefined
    const earlier = raised[kind]
    if (earlier?.state === 'sending') return
    // The user has read of those that failed, and tries another way.
    if (!isRepeat) forgetFailed()
    raised[kind] = { state: 'sending', time: Date.now(), before: listed, refusals }
    const alarm = raised[kind]
    // Whatever has gone wrong, the user must learn that the alarm may be missing.
    const outcome = await outcomeOf(InsertAlarm(kind, isRepeat)).catch((): Outcome => 'unknown')
    // A refused one does not take the place of one that counts.
    if (outcome === 'refused' && earlier && isRunning(earlier) && raised[kind] === alarm) {
      raised[kind] = earlier
      if (isRepeat) Object.assign(earlier, { time: Date.now(), refusals: (earlier.refusals ?? 0) + 1 })
    }
    Object.assign(alarm, { state: outcome, time: Date.now() })
    if (outcome !== 'refused') await getAlarmStatus()
  })

/** Keeps records and badges true. */
export async function getAlarmStatus() {
  forgetFailed(AN_HOUR)
  const silentNow = silentAlarm()
  const isOnItsWay = Boolean(userId()) || !isLoginRefused()
  // Without a network that may take hours, until the app ends.
  if (isOnItsWay && isUnconfirmed(silentNow)) saveString('silentAlarm', toKeep(silentNow))
  // A login by hand may be days away.
  else if (raised.silent?.state === 'unknown' && !keptAlarm())
    Object.assign(raised.silent, { state: 'refused', time: Date.now() })
  if (!userId()) {
    // A service that was busy at the start may take the stored login now, which leads here again.
    if (isOnItsWay && silentNow?.state === 'unknown') await orNone(repeatLogin({ toast: 'never' }), 'quietly')
    return
  }
  const mine = (question = { asked: Date.now() })
  const status = SelectAlarmStatus(silentAlarm()?.state === 'unknown')
  const outcome = await outcomeOf(status)
  if (mine !== question) return
  // Only now: it may be over, and then nobody expects to be recorded.
  raised.silent ??= keptAlarm()
  if (outcome === 'unknown') return
  // Many a service refuses to say that there are none. That ends no alarm, but holds none back either.
  const alarms = await status
  listed = alarms ?? listed
  const { network, silent } = raised
  if (alarms && network) settle(network, isNetwork, alarms)
  if (alarms && silent) settle(silent, isSilent, alarms)
  // Whoever raised it may be in hiding, and cannot look at the phone again.
  if (silent?.state === 'unknown' && Math.abs(mine.asked - silent.time) > pauseOf(silent))
    void raise('silent', alarms ? 0 : (silent.refusals ?? 0) + 1)
  if (!alarms?.length) return
  sosAlarms.silent = badgeOf(alarms.filter(isOpenSilent))
  sosAlarms.network = badgeOf(alarms.filter(isOpenNetwork))
}

function badgeOf(open: AlarmStatusInfo[]) {
  if (open.length) return open.some(isWaiting) ? 'waiting' : 'handling'
}

/** A silent alarm without a reply has not failed yet: it is repeated. */
function forgetFailed(age = 0) {
  for (const kind of ['network', 'silent'] as const) {
    const { state, time = 0 } = raised[kind] ?? {}
    const hasFailed = state === 'refused' || (state === 'unknown' && kind === 'network')
    if (hasFailed && Date.now() - time >= age) delete raised[kind]
  }
}

function forgetAlarms() {
  listed = question = undefined
  for (const alarms of [raised, sosAlarms]) alarms.network = alarms.silent = undefined
}
