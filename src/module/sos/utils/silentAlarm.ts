import type { Outcome } from '@/common/http/write'
import { recordInBackground } from '@/common/phone/Record'
import { isHandled, isOpen, isOpenSilent, type AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { currentSender } from './goHttp'
import { deliver } from './outbox'

const SEGMENT = 30_000
/** A slow service may list an alarm only several statuses later. */
const LISTED_AFTER = 120_000

let recording: ReturnType<typeof record> | undefined
/** In this login, and not refused: whenever the desk lists a silent alarm as open, it is recorded. */
let isRaised = false
/** Handled alarms stay listed. These say nothing about the one that is being recorded. None before the first status. */
let handledBefore: Set<string> | undefined
/** Open in the last status, and those that were so at the last alarm: their end is not the new one's. */
let open: string[] = []
let openBefore: string[] = []
/** While an alarm is on its way, nothing that the desk says of others may end the recording. */
let isUnderWay = false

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
  isRaised = isUnderWay = true
  const outcome = await raise().finally(() => (isUnderWay = false))
  if (outcome !== 'refused') {
    mine.raised = Date.now()
    openBefore = open
  }
  if (outcome === 'refused') return void (isFirst && forgetAlarm())
  mine.isAccepted ||= outcome === 'done'
  // Also without a reply: the desk may have the alarm, and if not, this is all that tells of the user's need.
  mine.release()
}

function stopRecording() {
  recording?.stop()
  recording = undefined
}

function forgetAlarm() {
  stopRecording()
  isRaised = false
}

/** With its user's login. The running segment is still sent. */
export function endSilentAlarm() {
  forgetAlarm()
  handledBefore = undefined
  open = openBefore = []
}

/** Takes a status that was asked for after the last alarm. When in doubt, the recording goes on. */
export function followStatus(alarms: AlarmStatusInfo[]) {
  if (isUnderWay) return void (recording?.isAccepted || noteHandled(alarms))
  const isListed = isRaised && alarms.some(isOpenSilent)
  if (isListed) {
    recording ??= record()
    recording.isAccepted = true
    recording.release()
  } else if (recording && isOver(recording, alarms)) stopRecording()

  if (isListed || !recording) noteHandled(alarms)
  open = alarms.filter(isOpen).map(({ sm_al_ID }) => sm_al_ID)
  for (const id of open) handledBefore?.delete(id)
}

function isOver({ raised, isAccepted }: NonNullable<typeof recording>, alarms: AlarmStatusInfo[]) {
  const mustBeListed = Date.now() - raised > LISTED_AFTER
  if (!isAccepted) return mustBeListed
  const isOld = (id: string) => handledBefore?.has(id) || (!mustBeListed && openBefore.includes(id))
  const hasNews = alarms.some((alarm) => isHandled(alarm) && !isOld(alarm.sm_al_ID))
  return hasNews && (mustBeListed || handledBefore !== undefined)
}

/** Takes a status from before the last alarm. */
export function noteHandled(alarms: AlarmStatusInfo[]) {
  handledBefore ??= new Set()
  for (const { sm_al_ID } of alarms.filter(isHandled)) handledBefore.add(sm_al_ID)
}
