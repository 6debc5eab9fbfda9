import { player } from '@/common/phone/player'
import { ignore } from '@/common/utils/async'
import { onScopeDispose } from 'vue'

/** A sound that repeats until it is stopped or its screen closes. Where it may not play, the call goes on silently. */
export function useRingtone(name: 'dudu' | 'phone') {
  const audio = Object.assign(new Audio(), { loop: true })

  function play() {
    player.stop()
    audio.src = `/sounds/${name}.mp3`
    audio.play().catch(ignore)
  }

  // Paused only, it could be started again from the lock screen.
  function stop() {
    audio.removeAttribute('src')
    audio.load()
  }

  onScopeDispose(stop)
  return { play, stop }
}
