import { oneAtATime } from '../utils/async'
import { actFor, currentOwner } from './flow'

/**
 * Asks again and again, and at once when the app comes back, but never while the last question
 * (the promise that `ask` answers) is open. Answers the function that stops it.
 */
export function poll(milliseconds: number, ask: () => unknown): () => void {
  const owner = currentOwner()
  const tick = oneAtATime(async () => actFor(owner, ask))
  const tickInSight = () => document.hidden || tick()
  const timer = setInterval(tick, milliseconds)
  document.addEventListener('visibilitychange', tickInSight)
  return () => {
    clearInterval(timer)
    document.removeEventListener('visibilitychange', tickInSight)
  }
}
