import { whileOpen } from '../navigation/flow'
import { ignore, within } from '../utils/async'
import { askInTurn } from './askInTurn'
import { isNative } from './platform'

/** A question can be left standing for ever; after a minute that counts as a refusal. */
const answerTo = async (ask: () => Promise<boolean>) =>
  (await whileOpen(askInTurn(() => within(60_000, ask())).catch(ignore))) ?? false

/** Whether the app may know the position; an approximate one counts. */
export const requestPermissionLocation = () => answerTo(askForLocation)

export const requestPermissionMicrophone = () => answerTo(askForMicrophone)

async function askForLocation() {
  if (isNative) {
    const { Geolocation } = await import('@capacitor/geolocation')
    const { location, coarseLocation } = await Geolocation.requestPermissions()
    return location === 'granted' || coarseLocation === 'granted'
  }
  // A browser asks only when a position is wanted. Any failure but the refusal means that it was allowed.
  return new Promise<boolean>((answer) =>
    navigator.geolocation.getCurrentPosition(
      () => answer(true),
      (error) => answer(error.code !== error.PERMISSION_DENIED),
      { maximumAge: Infinity, timeout: 1000 },
    ),
  )
}

async function askForMicrophone() {
  if (isNative) {
    const { CapacitorAudioRecorder } = await import('@capgo/capacitor-audio-recorder')
    return (await CapacitorAudioRecorder.requestPermissions()).recordAudio === 'granted'
  }
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
  for (const track of stream.getTracks()) track.stop()
  return true
}
