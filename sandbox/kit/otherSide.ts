import { Refusal } from './route'
import { state } from './state'

const waiting = state(() => [] as (() => void)[])
let playsByItself = false

/** For a person who tries the app alone. */
export const playByItself = () => void (playsByItself = true)

/** What a merchant, an auditor or a desk does in answer: by itself after a while, or in journeys at `playOtherSide`. */
export function later(act: () => void, seconds = 4) {
  if (playsByItself) setTimeout(unlessTooLate, seconds * 1000, act)
  else waiting.push(act)
}

/** Does what is due by now. What that in turn leaves for later waits for the next call. */
export const playOtherSide = () => waiting.splice(0).forEach(unlessTooLate)

/** An act refuses when the user has been quicker, and has cancelled, say. */
function unlessTooLate(act: () => void) {
  try {
    act()
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
  }
}
