import { inBackground, whileOpen } from '../navigation/flow'
import { whenClosed } from '../navigation/whenClosed'
import { ignore, noteReason, within } from '../utils/async'
import { toast } from '../utils/toast'
import { wantForegroundService } from './foregroundService'
import { isMicrophoneGranted, openMicrophone } from './microphone'
import { requestPermissionMicrophone } from './permissions'
import { platform } from './platform'
import { player } from './player'

export interface Recording {
  file: File
  /** Whole seconds. With 0 it is too short to send, and the file may be empty. */
  seconds: number
}

const LONGEST = 300_000
const RETRY_AFTER = 3000

let press: AbortController | undefined
let segment: AbortController | undefined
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
  segment?.abort()
  return inTurn(() => record(released, LONGEST)).catch((error) => (noteReason(error), void toast('录音失败，请重试')))
}

/**
 * Records segment after segment until the answered function is called, whichever page closes, and shows and asks
 * nothing. A voice note ends a segment early and is waited for; a microphone that fails is tried again.
 */
export function recordInBackground(milliseconds: number, onSegment: (recording: Recording) => unknown): () => void {
  let stopped = false
  let mine: AbortController

  async function recordSegment() {
    if (stopped || !(await isMicrophoneGranted())) return undefined
    if (mine.signal.aborted) return undefined
    void wantForegroundService(true)
    return record(mine.signal, milliseconds, true)
  }

  async function loop() {
    while (!stopped) {
      segment = mine = new AbortController()
      const recording = await inTurn(recordSegment).catch(ignore)
      if (recording?.seconds) void inBackground(async () => onSegment(recording))
      else await untilAborted(mine.signal, RETRY_AFTER)
    }
  }

  void loop()
  return () => {
    stopped = true
    mine.abort()
    void wantForegroundService(false)
  }
}

function inTurn<T>(use: () => Promise<T>) {
  const used = free.then(use)
  free = used.catch(ignore)
  return used
}

async function untilAborted(signal: AbortSignal, longest: number) {
  if (!signal.aborted) await within(longest, new Promise((stop) => (signal.onabort = stop))).catch(() => {})
}

async function record(released: AbortSignal, longest: number, isSegment = false): Promise<Recording> {
  const finish = await openMicrophone(isSegment)
  const start = performance.now()
  await untilAborted(released, longest)
  // iOS lets a recording go on out of sight, but none begin there.
  while (isSegment && platform === 'ios' && document.hidden && !released.aborted) await untilAborted(released, 1000)
  // A timer may come a hair early.
  const seconds = Math.floor((performance.now() - start + 10) / 1000)
  // Android fails to end a recording that has hardly begun.
  const file = await (seconds ? finish() : finish().catch(() => new File([], '')))
  return { file, seconds }
}
