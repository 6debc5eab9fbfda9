import { Capacitor } from '@capacitor/core'
import { ignore } from '../utils/async'
import { newFile } from './newFile'
import { isNative } from './platform'

const AAC = 'audio/mp4;codecs=mp4a.40.2'
const SMALL = { sampleRate: 16_000, bitRate: 16_000 }

/** Whether recording can start without a question to the user. */
export async function isMicrophoneGranted(): Promise<boolean> {
  if (isNative) {
    const { CapacitorAudioRecorder } = await import('@capgo/capacitor-audio-recorder')
    return (await CapacitorAudioRecorder.checkPermissions()).recordAudio === 'granted'
  }
  return (await navigator.permissions?.query({ name: 'microphone' }).catch(ignore))?.state === 'granted'
}

/**
 * Starts recording. Answers the function that lets go of the microphone and gives the sound.
 * A `discreet` recording is small enough for a weak network, and does not turn other apps' sound down.
 */
export const openMicrophone = (discreet: boolean): Promise<() => Promise<File>> =>
  isNative ? recordOnPhone(discreet) : recordInBrowser(discreet)

async function recordOnPhone(discreet: boolean) {
  const { AudioSessionCategoryOption, AudioSessionMode, CapacitorAudioRecorder } =
    await import('@capgo/capacitor-audio-recorder')
  const manner = discreet && { ...SMALL, audioSessionCategoryOptions: [AudioSessionCategoryOption.MixWithOthers] }
  // Left to itself iOS takes the mode for measurements, which records and then plays quietly.
  await CapacitorAudioRecorder.startRecording({ audioSessionMode: AudioSessionMode.Default, ...manner })
  return async () => {
    const { uri = '' } = await CapacitorAudioRecorder.stopRecording()
    const bytes = await (await fetch(Capacitor.convertFileSrc(uri))).arrayBuffer()
    // Android names the file by the second of its start, so the next recording may have the same name.
    await import('@capacitor/filesystem').then(({ Filesystem }) => Filesystem.deleteFile({ path: uri })).catch(ignore)
    return newFile(new Blob([bytes], { type: 'audio/mp4' }), 'm4a')
  }
}

async function recordInBrowser(discreet: boolean) {
  const options = MediaRecorder.isTypeSupported(AAC) ? { mimeType: AAC } : {}
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
  const letGo = () => stream.getTracks().forEach((track) => track.stop())
  try {
    const recorder = new MediaRecorder(stream, discreet ? { ...options, audioBitsPerSecond: SMALL.bitRate } : options)
    const sound = new Promise<Blob>((resolve) => (recorder.ondataavailable = ({ data }) => resolve(data)))
    recorder.start()
    return async () => {
      if (recorder.state !== 'inactive') recorder.stop()
      letGo()
      const content = await sound
      return newFile(content, /webm|ogg/.exec(content.type)?.[0] ?? 'm4a')
    }
  } catch (error) {
    letGo()
    throw error
  }
}
