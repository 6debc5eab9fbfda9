import { FlowEnded } from '../navigation/flow'
import { NotLoaded } from '../navigation/loadScreen'
import { NoReply } from './NoReply'

/** The service does not take what the user changes, and the user has read why: the flow has nothing more to do. */
export class Refused extends FlowEnded {}

export type Outcome = 'done' | 'refused' | 'unknown'

/** For a flow that goes on however its request has ended. The user has been told. */
export async function outcomeOf(asked: Promise<unknown>): Promise<Outcome> {
  try {
    // A refused `request` ends with none.
    return (await asked) === undefined ? 'refused' : 'done'
  } catch (error) {
    if (error instanceof Refused) return 'refused'
    if (!(error instanceof NoReply)) throw error
    error.tell()
    return 'unknown'
  }
}

/** For a flow that goes on without an answer. That no reply came is told, unless `quietly`. */
export async function orNone<T>(asked: Promise<T>, manner?: 'quietly'): Promise<T | undefined> {
  try {
    return await asked
  } catch (error) {
    if (error instanceof Refused || error instanceof NotLoaded) return undefined
    if (!(error instanceof NoReply)) throw error
    if (manner !== 'quietly') error.tell()
    return undefined
  }
}
