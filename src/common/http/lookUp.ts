import { FlowEnded, pause, whileOpen } from '../navigation/flow'
import { within } from '../utils/async'
import { NoReply } from './NoReply'

/** What a look at the thing itself tells of a change whose reply was lost. */
export type Fate = 'happened' | 'not' | 'unknown'

const PATIENCE = 5000
const BREATH = 1000

/**
 * Reads a thing again, and `shows` knows whether the change is there. A connection that has just been lost is often back
 * a moment later, so the look is repeated, but a bad line holds nobody for long.
 */
export async function lookUp<T>(read: () => Promise<T | undefined>, shows: (now: T) => boolean): Promise<Fate> {
  const end = Date.now() + PATIENCE
  while (Date.now() < end) {
    try {
      const now = await whileOpen(within(end - Date.now(), read()))
      return now === undefined ? 'unknown' : shows(now) ? 'happened' : 'not'
    } catch (error) {
      if (error instanceof FlowEnded) throw error
      if (!(error instanceof NoReply)) return 'unknown'
    }
    await pause(BREATH)
  }
  return 'unknown'
}

/**
 * Looks for a new entry in a list that begins with the newest. An equal one may stand there from last month, so what was
 * there `before` does not count, and without knowing that nothing can be told.
 */
export async function lookForNew<T>(
  read: () => Promise<T[] | undefined>,
  { before, key, isIt }: { before?: T[]; key: keyof T; isIt: (row: T) => boolean },
): Promise<Fate> {
  if (!before) return 'unknown'
  const known = new Set(before.map((row) => row[key]))
  let added: T[] = []
  const fate = await lookUp(read, (rows) => {
    added = rows.filter((row) => !known.has(row[key]))
    return added.length > 0
  })
  return fate === 'happened' && !added.some(isIt) ? 'unknown' : fate
}

/** A service that was only slow acts when nobody waits for it any more, so "not" must stand for a while. */
export async function lastingFate(look: () => Promise<Fate>): Promise<Fate> {
  const end = Date.now() + PATIENCE
  let fate = await look()
  while (fate === 'not' && Date.now() < end) {
    await pause(BREATH)
    fate = await look()
  }
  return fate
}
