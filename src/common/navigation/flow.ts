import { getCurrentWatcher, hasInjectionContext, inject } from 'vue'
import { ENTRY, stack, wholeApp, type Owner } from './entries'

/** Ends a flow that has nothing more to do or say. Swallowed app-wide. */
export class FlowEnded extends Error {}

let acting: Owner | undefined
let resumed: Owner | undefined
let input: Event | undefined

// A small AsyncContext: the page for which code runs follows it through every `await`.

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
  // A flow that takes the focus from an edited field sets off its `change`, which is nothing that the user does now.
  if (event.type === 'change' && (input?.eventPhase || resumed)) return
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

/** Binds a callback to the page that hands it out: `onResume(asMine(lookAgain))`. */
export function asMine<A extends unknown[], T>(callback: (...args: A) => T) {
  const owner = currentOwner()
  return (...args: A) => actFor(owner, () => callback(...args))
}

/** Starts a flow that no closing page ends. */
export const inBackground = <T>(flow: () => T): T =>
  actFor(currentOwner().isUnasked ? unasked(wholeApp) : wholeApp, flow)

/** The same page, for what no user has asked for: there, requests say nothing and renew no login. */
export const unasked = (owner = currentOwner()): Owner => ({
  get open() {
    return owner.open
  },
  isUnasked: true,
})

/**
 * What follows an `await` goes on for the owner it had before, also after a failure: `scripts/keepOwner.ts` puts this
 * into every `await` of our source.
 */
export function keepOwner<T>(awaited: T): Promise<Awaited<T>> {
  const owner = currentOwner()
  const kept = Promise.resolve(awaited).then(
    (result) => (wake(), result),
    (error: unknown) => {
      wake()
      throw error
    },
  )
  /** Queues one microtask before what follows and one after it, so that nothing else falls in between. */
  function wake() {
    queueMicrotask(() => (resumed = owner))
    const end = () => void (resumed = undefined)
    // Not earlier: an error's stack only leads through promises for which nobody else waits.
    kept.then(end, end)
  }
  return kept
}

/**
 * The one rule: a flow whose page has closed goes no further. Requests, pushes, dialogs and phone
 * functions all wait through here, so a screen never has to test whether it is still open.
 */
export function whileOpen<T>(work: Promise<T>, owner = currentOwner()): Promise<T> {
  return work.finally(() => {
    if (!owner.open) throw new FlowEnded()
  })
}

export const pause = (milliseconds: number) =>
  whileOpen(new Promise<void>((resolve) => setTimeout(resolve, milliseconds)))
