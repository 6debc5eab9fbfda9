import { inBackground, whileOpen } from '../navigation/flow'
import { whenClosed } from '../navigation/whenClosed'
import { ignore, within } from '../utils/async'
import { toast } from '../utils/toast'
import { isMicrophoneGranted, openMicrophone } from './microphone'
import { requestPermissionMicrophone } from './permissions'
import { player } from './player'

export interface Recording {
  file: File
  /** Whole seconds. With 0 it is too short to send, and the file may be empty. */
  seconds: number
}

const LONGEST = 300_000

let press: AbortController | undefined
/** The phone has one recorder: a new recording waits until the one before has let go of it. */
let free: Promise<unknown> = Promise.resolve()

/**
 * Records until `stopRecorder`, for 300 s at most, and then answers the recording: call it on the press
 * and stop on the release. None when nothing could be recorded. A closing page stops it.
 */
export function startRecorder(): Promise<Recording | undefined> {
  stopRecorder()
  player.stop()
  const mine = (press = new AbortController())
  const forget = whenClosed(() => mine.abort())
  return whileOpen(recordIfAllowed(mine.signal).finally(forget))
}

export const stopRecorder = () => press?.abort()

async function recordIfAllowed(released: AbortSignal) {
  if (!(await isMicrophoneGranted())) {
    if (!(await inBackground(requestPermissionMicrophone))) return void toast('无法录音，请在设置中允许使用麦克风')
    // The finger left the button to answer the question.
    if (released.aborted) return undefined
  }
  const recording = free.then(() => record(released)).catch(() => void toast('录音失败，请重试'))
  free = recording
  return recording
}

async function record(released: AbortSignal): Promise<Recording> {
  const finish = await openMicrophone()
  const start = performance.now()
  if (!released.aborted) await within(LONGEST, new Promise((stop) => (released.onabort = stop))).catch(ignore)
  const seconds = Math.floor((performance.now() - start) / 1000)
  // Android fails to end a recording that has hardly begun.
  const file = await (seconds ? finish() : finish().catch(() => new File([], '')))
  return { file, seconds }
}
