export const ignore = () => undefined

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
