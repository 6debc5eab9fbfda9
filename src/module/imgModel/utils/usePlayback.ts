import { ignore } from '@/common/utils/async'
import { useEventListener } from '@vueuse/core'
import { onBeforeUnmount, reactive, type Ref } from 'vue'

export type Playback = ReturnType<typeof usePlayback>

/** Follows and steers an audio or video element, in whole seconds. It falls silent with the calling component. */
export function usePlayback(element: Readonly<Ref<HTMLMediaElement | null>>) {
  const it = reactive({
    state: 'loading' as 'loading' | 'ready' | 'failed',
    /** 0 while it is not known. */
    duration: 0,
    position: 0,
    /** Stays as it is during a drag. */
    playing: false,
    dragging: false,
    toggle,
    reload,
    drag,
    drop,
  })
  const media = () => element.value!
  const isVideo = () => media() instanceof HTMLVideoElement
  /** A sound that was heard to its end goes on from wherever it is dragged back to. */
  let ranOut = false

  const on = (event: string | string[], listener: () => unknown) => useEventListener(element, event, listener)
  on('loadedmetadata', () => (it.state = 'ready'))
  on('error', () => Object.assign(it, { state: 'failed', playing: false }))
  on('durationchange', () => (it.duration = Number.isFinite(media().duration) ? Math.floor(media().duration) : 0))
  on('timeupdate', () => it.dragging || (it.position = Math.floor(media().currentTime)))
  // The system pauses too: for a call, or when the headphones come out.
  on(['play', 'pause'], () => {
    if (it.dragging || it.state === 'failed') return
    ranOut = it.playing && media().ended && !isVideo()
    it.playing = !media().paused
  })

  function toggle() {
    if (it.state === 'failed') reload()
    if (media().paused) media().play().catch(ignore)
    else media().pause()
  }

  function reload() {
    Object.assign(it, { state: 'loading', duration: 0, position: 0 })
    media().load()
  }

  function drag(seconds: number) {
    Object.assign(it, { dragging: true, position: seconds })
    media().pause()
    if (isVideo()) media().currentTime = seconds
  }

  function drop() {
    it.dragging = false
    media().currentTime = it.position
    // Played from its very end, it would start again.
    it.playing = (it.playing || ranOut) && it.position < media().duration
    if (it.playing) media().play().catch(ignore)
  }

  // Without its source, a start that is still under way ends in silence.
  onBeforeUnmount(() => {
    media().pause()
    media().removeAttribute('src')
    media().load()
  })

  return it
}
