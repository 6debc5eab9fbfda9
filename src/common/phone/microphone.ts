import { Capacitor } from '@capacitor/core'
import { ignore } from '../utils/async'
import { newFile } from './newFile'
import { isNative } from './platform'

const AAC = 'audio/mp4;codecs=mp4a.40.2'

/** Whether recording can start without a question to the user. */
export async function isMicrophoneGranted(): Promise<boolean> {
  if (isNative) {
    const { CapacitorAudioRecorder } = await import('@capgo/capacitor-audio-recorder')
    return (await CapacitorAudioRecorder.checkPermissions()).recordAudio === 'granted'
  }
  return (await navigator.permissions?.query({ name: 'microphone' }).catch(ignore))?.state === 'granted'
}

/** Starts recording. Answers the function that lets go of the microphone and gives the sound. */
export const openMicrophone = (): Promise<() => Promise<File>> => (isNative ? recordOnPhone() : recordInBrowser())

async function recordOnPhone() {
  const { AudioSessionMode, CapacitorAudioRecorder } = await import('@capgo/capacitor-audio-recorder')
  // Left to itself iOS takes the mode for measurements, which records and then plays quietly.
  await CapacitorAudioRecorder.startRecording({ audioSessionMode: AudioSessionMode.Default })
  return async () => {
    const { uri = '' } = await CapacitorAudioRecorder.stopRecording()
    const bytes = await (await fetch(Capacitor.convertFileSrc(uri))).arrayBuffer()
    import('@capacitor/filesystem').then(({ Filesystem }) => Filesystem.deleteFile({ path: uri })).catch(ignore)
    return newFile(new Blob([bytes], { type: 'audio/mp4' }), 'm4a')
  }
}

async function recordInBrowser() {
  const options = MediaRecorder.isTypeSupported(AAC) ? { mimeType: AAC } : {}
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
  const letGo = () => stream.getTracks().forEach((track) => track.stop())
  try {
    const recorder = new MediaRecorder(stream, options)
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
