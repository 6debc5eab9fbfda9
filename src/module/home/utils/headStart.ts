import { inBackground } from '@/common/navigation/flow'

/** A request whose first sending may come before its screen. One that got no reply by then is forgotten. */
export function headStart<T>(ask: () => Promise<T>) {
  let early: Promise<T> | undefined
  let isTaken = false

  return {
    /** Answers the reply; none without one, or when the screen was quicker. */
    async begin() {
      if (isTaken) return undefined
      early = inBackground(ask)
      return early.catch(() => (early = undefined))
    },
    ask() {
      const reply = early ?? ask()
      early = undefined
      isTaken = true
      return reply
    },
  }
}
