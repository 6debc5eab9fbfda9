import { uploadFileImage } from '@/common/http/uploads'
import { inBackground } from '@/common/navigation/flow'
import type { Recording } from '@/common/phone/Record'
import { oneAtATime } from '@/common/utils/async'
import { currentSender, sendRecording, type Sender } from './goHttp'

interface Segment extends Recording {
  sender: Sender
  address?: string
  refusals: number
}

const RETRY_AFTER = 15_000
/** A segment that was refused so often is still tried first, but no longer keeps the later ones from the desk. */
const PATIENCE = 3

/** Oldest first. It outlives the alarm and the login: a segment leaves only when the service has accepted it. */
const waiting = new Set<Segment>()
let retry: ReturnType<typeof setTimeout> | undefined

/** Brings a silent alarm's segment to the desk, after those before it and however long that takes. Shows nothing. */
export function deliver(recording: Recording, sender: Sender) {
  waiting.add({ ...recording, sender, refusals: 0 })
  void inBackground(sendWaiting)
}

const sendWaiting = oneAtATime(async () => {
  clearTimeout(retry)
  try {
    for (const segment of waiting)
      if (await send(segment)) waiting.delete(segment)
      else if (++segment.refusals < PATIENCE) break
  } catch {
    // No reply, which the later ones would not get either.
  }
  if (waiting.size) retry = setTimeout(sendWaiting, RETRY_AFTER)
})

async function send(segment: Segment) {
  segment.address ||= await uploadFileImage(segment.file, { loading: undefined, toast: 'never' })
  // A new login of the same user has made the old token void.
  if (currentSender().id === segment.sender.id) segment.sender = currentSender()
  return segment.address && sendRecording(segment.sender, segment.address, segment.seconds)
}
