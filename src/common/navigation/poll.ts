import { oneAtATime } from '../utils/async'
import { asMine } from './flow'

/**
 * Asks again and again, and at once when the app comes back, but never while the last question
 * (the promise that `ask` answers) is open. Answers the function that stops it.
 */
export function poll(milliseconds: number, ask: () => unknown): () => void {
  const tick = oneAtATime(asMine(async () => ask()))
  const tickInSight = () => document.hidden || tick()
  const timer = setInterval(tick, milliseconds)
  document.addEventListener('visibilitychange', tickInSight)
  return () => {
    clearInterval(timer)
    document.removeEventListener('visibilitychange', tickInSight)
  }
}
