import type { Outcome } from '@/common/http/outcome'
import { recordInBackground } from '@/common/phone/Record'
import { isHandled, isOpenSilent, isSilent, type AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { currentSender } from './goHttp'
import { deliver } from './outbox'

const SEGMENT = 30_000
/** A slow service may list an alarm only several statuses later. */
const LISTED_AFTER = 120_000

let recording: ReturnType<typeof record> | undefined
/** In this login: whenever the desk lists a silent alarm as open, it is recorded. */
let isRaised = false
/** While an alarm is on its way, nothing that the desk says of others may end the recording. */
let isUnderWay = false
/** The last status, and the last before the alarm: what was handled then ends no recording now. */
let status: AlarmStatusInfo[] | undefined
let before: AlarmStatusInfo[] | undefined

/** What it records waits on the phone until the alarm has got through, or nobody knows whether it has. */
function record() {
  const sender = currentSender()
  let release!: () => void
  const released = new Promise<void>((resolve) => (release = resolve))
  const stop = recordInBackground(SEGMENT, async (segment) => {
    await released
    deliver(segment, sender)
  })
  return { raised: Date.now(), isAccepted: false, release, stop }
}

/** Records from the tap on: a phone that is locked right after it gives its microphone to none that begins later. */
export async function recordAlarm(raise: () => Promise<Outcome>) {
  const isFirst = !recording
  const mine = (recording ??= record())
  isUnderWay = true
  const outcome = await raise().finally(() => (isUnderWay = false))
  if (outcome === 'refused') return void (isFirst && stopRecording())
  // Also without a reply: the desk may have the alarm, and if not, this is all that tells of the user's need.
  mine.release()
  if (mine !== recording) return
  mine.raised = Date.now()
  mine.isAccepted = outcome === 'done'
  isRaised = true
  before = status
}

function stopRecording() {
  recording?.stop()
  recording = undefined
}

/** With its user's login. The running segment is still sent. */
export function endSilentAlarm() {
  stopRecording()
  isRaised = false
  status = before = undefined
}

/** Takes a status that was asked for after the last alarm. When in doubt, the recording goes on. */
export function followStatus(alarms: AlarmStatusInfo[]) {
  if (isUnderWay) return
  status = alarms
  if (isRaised && alarms.some(isOpenSilent)) {
    recording ??= record()
    recording.isAccepted = true
    recording.release()
    before ??= alarms.filter(isHandled)
  } else if (recording && isOver(recording, alarms)) stopRecording()
}

function isOver({ raised, isAccepted }: NonNullable<typeof recording>, alarms: AlarmStatusInfo[]) {
  const mustBeListed = Date.now() - raised > LISTED_AFTER
  if (!isAccepted || !before) return mustBeListed
  return alarms.filter(isHandled).some((alarm) => {
    const earlier = before?.find(({ sm_al_ID }) => sm_al_ID === alarm.sm_al_ID)
    // Until it must be listed, the end of another alarm is not taken for its own.
    return mustBeListed ? !earlier || !isHandled(earlier) : !earlier && isSilent(alarm)
  })
}
