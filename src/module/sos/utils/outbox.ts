import { storedAccount } from '@/common/http/login'
import { orNone } from '@/common/http/outcome'
import { uploadFileImage } from '@/common/http/uploads'
import { inBackground } from '@/common/navigation/flow'
import { isOnline } from '@/common/phone/connectivity'
import type { Recording } from '@/common/phone/Record'
import { oneAtATime } from '@/common/utils/async'
import { currentSender, sendRecording, type Sender } from './goHttp'
import { discard, keep, readKept, type Segment } from './keptSegments'

interface Waiting extends Segment {
  /** Never stored: after a restart a segment waits for its user's login. */
  token?: string
  failures: number
}

const RETRY_AFTER = 15_000
const LONGEST_PAUSE = 5 * 60_000
/** A segment that the service turns down so often is still tried first, but must not silence the alarm. */
const PATIENCE = 3

/** Oldest first. A segment outlives the alarm, the login and the app, and leaves only when it is accepted. */
let waiting = new Set<Waiting>()
let restored: Promise<void> | undefined
let retry: ReturnType<typeof setTimeout> | undefined

/** Brings a silent alarm's segment to the desk, after those before it and however long that takes. Shows nothing. */
export function deliver(recording: Recording, { id, token }: Sender) {
  const segment = { ...recording, userId: id || storedAccount(), token, failures: 0 }
  waiting.add(segment)
  sendWaiting()
  keep(segment)
}

/** Also what an earlier run of the app has left. */
export const sendWaiting = () => void inBackground(sendOrRetry)

const sendOrRetry = oneAtATime(async () => {
  clearTimeout(retry)
  await (restored ??= restore())
  await sendInOrder()
  if (waiting.size) retry = setTimeout(sendWaiting, nextPause())
})

/** Ever longer when the service has turned down each of them again and again. */
function nextPause() {
  const fewest = Math.min(...[...waiting].filter(tokenFor).map(({ failures }) => failures))
  return Math.min(RETRY_AFTER * 2 ** Math.max(0, fewest - PATIENCE), LONGEST_PAUSE)
}

/** A login that comes too late for an alarm does not claim what was recorded before it. */
export async function forgetUnclaimed() {
  await (restored ??= restore())
  for (const segment of waiting) if (isUnclaimed(segment) && waiting.delete(segment)) discard(segment)
}

/** It is its account's, if the phone knows one. */
const isUnclaimed = ({ userId }: Segment) => !userId || userId === storedAccount()

async function restore() {
  const kept = await readKept()
  waiting = new Set([...kept.map((segment) => ({ ...segment, failures: 0 })), ...waiting])
}

async function sendInOrder(): Promise<void> {
  let isOvertaking = false
  for (const segment of waiting) {
    if (!tokenFor(segment)) continue
    // Perhaps an outage has just ended: those before it get another try first.
    if (!segment.address && (await upload(segment)) && isOvertaking) return sendInOrder()
    if (await register(segment)) continue
    if (!isOnline() || ++segment.failures < PATIENCE) return
    isOvertaking = true
  }
}

/** A new login of the same user has made the old token void. What was recorded before one is its account's. */
function tokenFor(segment: Waiting) {
  const { id, token } = currentSender()
  if (id && isUnclaimed(segment)) segment.userId = id
  if (id === segment.userId) segment.token = token
  return segment.token ?? ''
}

async function upload(segment: Waiting) {
  segment.address = await orNone(uploadFileImage(segment.file, { loading: undefined, toast: 'never' }), 'quietly')
  if (!segment.address) return false
  segment.failures = 0
  keep(segment)
  return true
}

async function register(segment: Waiting) {
  const { userId, address, seconds } = segment
  if (!address) return false
  // No reply counts as a refusal: a service that has the record already may answer with an error for ever.
  const sender = { id: userId, token: tokenFor(segment) }
  if (!(await orNone(sendRecording(sender, address, seconds), 'quietly'))) return false
  discard(segment)
  return waiting.delete(segment)
}
