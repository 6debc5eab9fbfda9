import { ignore, within } from '../utils/async'
import { isNative } from './platform'

/** A question can be left standing for ever; after a minute the others go on. */
const PATIENCE = 60_000

let turn: Promise<unknown> = Promise.resolve()

/**
 * For whatever may make the phone ask its user for a permission, also by the way, as a camera does that is started.
 * While one question stands, Android answers a second one itself, unasked. Browsers line theirs up.
 */
export function askInTurn<T>(ask: () => Promise<T>): Promise<T> {
  if (!isNative) return ask()
  // Wrapped, or the turn would wait for the answer without end.
  const asked = turn.then(() => ({ answer: ask() }))
  turn = asked.then(({ answer }) => within(PATIENCE, answer)).catch(ignore)
  return asked.then(({ answer }) => answer)
}
