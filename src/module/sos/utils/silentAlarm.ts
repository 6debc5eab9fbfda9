import { recordInBackground } from '@/common/phone/Record'
import { isHandled, isOpen, isOpenSilent, type AlarmStatusInfo } from '../model/AlarmStatusInfo'
import { currentSender } from './goHttp'
import { deliver } from './outbox'

const SEGMENT = 30_000

let stopRecording: (() => void) | undefined
/** Raised without a reply. A slow service may list it only several statuses later. */
let isInDoubt = false
/** Handled alarms stay listed. These say nothing about the one that is being recorded. */
const handledBefore = new Set<string>()

export function startSilentAlarm() {
  const sender = currentSender()
  isInDoubt = false
  stopRecording ??= recordInBackground(SEGMENT, (segment) => deliver(segment, sender))
}

export const startIfListed = () => void (isInDoubt = true)

/** The running segment is still sent. */
export function endSilentAlarm() {
  stopRecording?.()
  stopRecording = undefined
  isInDoubt = false
}

/** Takes a status that was asked for after the last alarm. When in doubt, the recording goes on. */
export function followStatus(alarms: AlarmStatusInfo[]) {
  const handled = alarms.filter(isHandled).map(({ sm_al_ID }) => sm_al_ID)
  if (alarms.some(isOpenSilent)) {
    if (isInDoubt) startSilentAlarm()
  } else if (stopRecording && handled.some((id) => !handledBefore.has(id))) endSilentAlarm()

  if (!stopRecording) for (const id of handled) handledBefore.add(id)
  for (const { sm_al_ID } of alarms.filter(isOpen)) handledBefore.delete(sm_al_ID)
}
