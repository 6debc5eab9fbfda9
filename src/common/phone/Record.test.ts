import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { shownToast } from '../utils/toast'
import { recordInBackground, startRecorder, stopRecorder } from './Record'

const microphone = vi.hoisted(() => ({ inUse: false, broken: false }))
vi.mock('./microphone', () => ({
  isMicrophoneGranted: async () => true,
  async openMicrophone() {
    if (microphone.inUse || microphone.broken) throw new Error('busy')
    microphone.inUse = true
    return async () => ((microphone.inUse = false), new File([], ''))
  },
}))

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a background recording gives way to a voice note, and hands over its last segment', async () => {
  const segments: number[] = []
  const stop = recordInBackground(30_000, ({ seconds }) => segments.push(seconds))
  await pass(42)
  const note = startRecorder()
  await pass(40)
  stopRecorder()
  await pass(35)
  stop()
  await pass(60)

  expect((await note)?.seconds).toBe(40)
  expect(segments).toEqual([30, 12, 30, 5])
  expect(microphone.inUse).toBe(false)
})

test('a background recording says nothing of a microphone that fails, and goes on when it is back', async () => {
  const segments: number[] = []
  microphone.broken = true
  const stop = recordInBackground(30_000, ({ seconds }) => segments.push(seconds))
  await pass(1)
  expect(shownToast.value).toBeUndefined()
  microphone.broken = false
  await pass(32)
  stop()

  expect(segments).toEqual([30])
})
