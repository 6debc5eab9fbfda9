import type { Outcome } from '@/common/http/outcome'
import { AN_HOUR, momentOf } from '@/common/utils/dates'
import { isHandled, isOpen, type AlarmStatusInfo } from './AlarmStatusInfo'

/** An alarm from this phone, from the tap on. */
export interface RaisedAlarm {
  /** `lost` once it is given up, though the desk may yet turn out to have it, and `over` once the desk has handled it. */
  state: 'sending' | Outcome | 'lost' | 'over'
  /** Whose it is, if an earlier run has left it. */
  user?: string
  tapped: number
  /** Of the tap, and then of its outcome. */
  time: number
  /** When its hour began. */
  since: number
  /** How often it was sent. */
  tries: number
  /** Whether the last repeat was refused for its login; none while that is not known. */
  hasRunOut?: boolean
  /** How often a login that was refused has been tried again for it. */
  logins: number
  /** What the desk listed before it; none while that is not known. */
  before?: AlarmStatusInfo[]
  /** When it reached the desk, by the desk's clock; none until it is listed. */
  arrival?: number
  /** Whether the desk has written since then. */
  isAnswered?: boolean
}

/** Whether the desk has it is not known yet. */
export const isUnconfirmed = (alarm?: RaisedAlarm) => ['sending', 'unknown', 'lost'].includes(alarm?.state ?? '')

/**
 * Whether an alarm that the desk has not confirmed still counts: for an hour, so that none goes out the next morning. The
 * hour of a silent one begins anew with each look at the desk, which a phone that sleeps does not take.
 */
export const isCurrent = (alarm?: RaisedAlarm) =>
  (alarm?.state === 'sending' || alarm?.state === 'unknown') && Date.now() - alarm.since < AN_HOUR

/** Whether the user should try again, as whoever opens the dialog reads for a day. */
export const isMissing = (alarm?: RaisedAlarm) => ['refused', 'unknown', 'lost'].includes(alarm?.state ?? '')

export const TOLD_FOR = 24 * AN_HOUR

/** A slow service may list an alarm only several statuses later. */
const LISTED_AFTER = 120_000

/** Between the phone's clock and the desk's. */
const CLOCKS_DIFFER = 5 * 60_000

const timeOf = (listed?: AlarmStatusInfo) => momentOf(listed?.sm_al_CreateTime)

/** Takes what the desk lists after the alarm. When in doubt, it is not over. */
export function settle(alarm: RaisedAlarm, isOfItsKind: (it: AlarmStatusInfo) => boolean, listed: AlarmStatusInfo[]) {
  if (!['done', 'unknown', 'lost'].includes(alarm.state)) return
  const isFirstStatus = !alarm.before
  /** The desk may have left one open for days. */
  const isOlder = (it: AlarmStatusInfo) => isHandled(it) || (timeOf(it) ?? Infinity) < alarm.tapped - AN_HOUR
  const before = (alarm.before ??= listed.filter(isOlder))
  const isNew = (it: AlarmStatusInfo, is = isOfItsKind) =>
    is(it) && !before.some((earlier) => earlier.sm_al_ID === it.sm_al_ID && is(earlier))
  // Until it must be listed, the end of another alarm is not taken for its own.
  const mustBeListed = alarm.state === 'done' && Date.now() - alarm.time > LISTED_AFTER
  /** An alarm from an earlier tap, of which the phone may not know that it has arrived. */
  const isEarlier = (it: AlarmStatusInfo) =>
    !mustBeListed && isHandled(it) && (timeOf(it) ?? Infinity) < alarm.tapped - CLOCKS_DIFFER
  // One that was raised long after the last try is another phone's.
  const own = listed.filter((it) => isNew(it) && !isEarlier(it) && !((timeOf(it) ?? 0) > alarm.time + AN_HOUR))
  const isUnderWay = listed.some((it) => isOfItsKind(it) && isOpen(it))
  // The desk may count it to one that is still open.
  if (own[0] || isUnderWay) alarm.arrival ??= timeOf(own[0]) ?? alarm.time
  if (own.some(isOpen)) alarm.state = 'done'
  else if (own.some(isHandled)) alarm.state = 'over'
  else if (mustBeListed) {
    const hasEnded = isFirstStatus || listed.some((it) => isNew(it, isHandled))
    if (hasEnded && !isUnderWay) alarm.state = 'over'
  }
}
