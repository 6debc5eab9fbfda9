import { getCurrentWatcher, hasInjectionContext, inject } from 'vue'
import { ENTRY, stack, wholeApp, type Owner } from './entries'

/** Ends a flow that has nothing more to do or say. Swallowed app-wide. */
export class FlowEnded extends Error {}

let acting: Owner | undefined
let resumed: Owner | undefined
let forgetting: ReturnType<typeof setTimeout> | undefined

/** Whose code is running. Failing better knowledge it is the topmost page's, the only one that gets taps. */
export function currentOwner(): Owner {
  if (acting) return acting
  if (hasInjectionContext()) return inject(ENTRY, undefined)?.owner ?? wholeApp
  // A watcher may belong to a covered page, and must not end with whichever page set it off.
  if (getCurrentWatcher()) return wholeApp
  return resumed?.open ? resumed : (stack.at(-1)?.owner ?? wholeApp)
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
export const inBackground = <T>(flow: () => T) => actFor(wholeApp, flow)

/**
 * The one rule: a flow whose page has closed goes no further. Requests, pushes, dialogs and phone
 * functions all wait through here, so a screen never has to test whether it is still open.
 */
export function whileOpen<T>(work: Promise<T>, owner = currentOwner()): Promise<T> {
  return work.finally(() => {
    if (!owner.open) throw new FlowEnded()
    // The code after the caller's `await` runs before any timer does.
    resumed = owner
    clearTimeout(forgetting)
    forgetting = setTimeout(forgetResumed)
  })
}

/** A browser handles the user's input before a timer that is due, and that input is no part of the last flow. */
export function forgetResumed() {
  resumed = undefined
}

export const pause = (milliseconds: number) =>
  whileOpen(new Promise<void>((resolve) => setTimeout(resolve, milliseconds)))
