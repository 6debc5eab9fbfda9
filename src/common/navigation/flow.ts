import { getCurrentWatcher, hasInjectionContext, inject } from 'vue'
import { ENTRY, stack, wholeApp, type Owner } from './entries'

/** Ends a flow that has nothing more to do or say. Swallowed app-wide. */
export class FlowEnded extends Error {}

let acting: Owner | undefined
let resumed: Owner | undefined
let input: Event | undefined

/** Whose code is running. The user's input is the topmost page's; what is not known is the whole app's. */
export function currentOwner(): Owner {
  if (acting) return acting
  if (hasInjectionContext()) return inject(ENTRY, undefined)?.owner ?? wholeApp
  // A watcher may belong to a covered page, and must not end with whichever page set it off.
  if (getCurrentWatcher()) return wholeApp
  if (resumed) return resumed.open ? resumed : wholeApp
  // An event has a phase only while it is being handled.
  return (input?.eventPhase && stack.at(-1)?.owner) || wholeApp
}

export function noteInput(event: Event) {
  input = event
  resumed = undefined
}

/** Starts a flow for an owner that may be covered at the moment, as timers and events do. */
export function actFor<T>(owner: Owner, flow: () => T): T {
  const before = acting
  acting = owner
  try {
    return flow()
  } finally {
    acting = before
  }
}

/** Starts a flow that no closing page ends. */
export function inBackground<T>(flow: () => T): T {
  // Its first plain `await` may be over while it is still the turn of the page that started it.
  queueMicrotask(() => void takeTurn((resumed = wholeApp)))
  return actFor(wholeApp, flow)
}

/**
 * The one rule: a flow whose page has closed goes no further. Requests, pushes, dialogs and phone
 * functions all wait through here, so a screen never has to test whether it is still open.
 */
export function whileOpen<T>(work: Promise<T>, owner = currentOwner()): Promise<T> {
  return work.finally(async () => {
    await takeTurn(owner)
    if (!owner.open) throw new FlowEnded()
  })
}

/** An answer takes up to three microtasks through each async function on its way to the caller. */
const TURN = 100
let turns = Promise.resolve()

/** Flows that wake together go on one after the other. Not by a timer: other tasks would fall into the turn. */
function takeTurn(owner: Owner) {
  const begun = turns.then(() => (resumed = owner))
  turns = begun.then(async () => {
    for (let step = 0; step < TURN; step++) await Promise.resolve()
    resumed = undefined
  })
  return begun
}

export const pause = (milliseconds: number) =>
  whileOpen(new Promise<void>((resolve) => setTimeout(resolve, milliseconds)))
