/** Tells the log why something failed, but no query of an address and no phone number. */
export function noteReason(reason?: unknown): undefined {
  const { name = '', message } = (reason ?? {}) as Partial<Error>
  if (message) console.debug(`failed: ${name} ${message}`.replace(/\?\S*|\d{7,}/g, '…'))
}

/** For a failure that the app goes on without. */
export const ignore = noteReason

/** Fails when the work has not ended in time. */
export function within<T>(milliseconds: number, work: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('timed out')), milliseconds)
    work.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}

/** An action that ignores further calls until it is through. */
export function oneAtATime<A extends unknown[]>(action: (...args: A) => Promise<unknown>) {
  let running = false
  return async (...args: A) => {
    if (running) return
    running = true
    try {
      await action(...args)
    } finally {
      running = false
    }
  }
}
