import { shallowRef } from 'vue'
import { whenClosed } from '../navigation/whenClosed'
import { noteReason } from '../utils/async'
import { toast } from '../utils/toast'
import { mediaAddress } from '../utils/webAddress'

const audio = new Audio()
const current = shallowRef<{ url: string; paused: boolean }>()
let forgetPage: (() => void) | undefined

/** Plays from the start, in place of whatever plays, until its end or until the page closes. */
function play(url: string) {
  stop()
  forgetPage = whenClosed(stop)
  audio.src = mediaAddress(url)
  current.value = { url, paused: true }
  resume()
}

function pause() {
  audio.pause()
  current.value &&= { ...current.value, paused: true }
}

function resume() {
  if (!current.value) return
  current.value = { ...current.value, paused: false }
  // A pause or another sound that comes first aborts the start; that is no failure.
  audio.play().catch((error: Error) => error.name === 'AbortError' || (noteReason(error), fail()))
}

function stop() {
  if (!current.value) return
  forgetPage?.()
  current.value = undefined
  audio.removeAttribute('src')
  audio.load()
}

function fail() {
  if (current.value) toast('音频播放失败')
  stop()
}

/** What a tap on a voice note does: start it, pause it, or go on with it. */
function toggle(url: string) {
  if (current.value?.url !== url) play(url)
  else if (current.value.paused) resume()
  else pause()
}

audio.onended = stop
audio.onerror = fail
// The system pauses too: for a call, or when the headphones come out.
audio.onpause = () => audio.paused && pause()

/** Reactive: whether this address is sounding right now. */
const isPlaying = (url: string) => current.value?.url === url && !current.value.paused

/** The app's one player of sounds. */
export const player = { play, pause, resume, stop, toggle, isPlaying }
