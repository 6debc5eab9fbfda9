import { onScopeDispose, ref } from 'vue'

/** Seconds left, read from the clock: timers stand still while the app is in the background. */
export function useCountdown() {
  const left = ref(0)
  let timer: ReturnType<typeof setInterval> | undefined

  function start(seconds: number) {
    let end = Date.now() + seconds * 1000
    left.value = seconds
    clearInterval(timer)
    timer = setInterval(() => {
      // The clock may be set back meanwhile.
      end = Math.min(end, Date.now() + left.value * 1000)
      left.value = Math.max(0, Math.ceil((end - Date.now()) / 1000))
      if (!left.value) clearInterval(timer)
    }, 200)
  }

  onScopeDispose(() => clearInterval(timer))
  return { left, start }
}
