// The web views of both phones know the network's state as a browser does.

/** Whether there is Wi-Fi or mobile data. That does not promise that a service can be reached. */
export const isOnline = () => navigator.onLine

/** Calls the handler when the network goes or comes back. Answers the function that stops it. */
export function onConnectivityChange(handler: (isOnline: boolean) => void): () => void {
  const watch = new AbortController()
  window.addEventListener('online', () => handler(true), { signal: watch.signal })
  window.addEventListener('offline', () => handler(false), { signal: watch.signal })
  return () => watch.abort()
}

/** Ends as soon as the network comes back, or after so many milliseconds; answers whether it has come back. */
export async function networkOr(milliseconds: number) {
  let stop!: () => void
  const isBack = await new Promise<boolean>((resolve) => {
    stop = onConnectivityChange((isOnline) => isOnline && resolve(true))
    setTimeout(resolve, milliseconds, false)
  })
  stop()
  return isBack
}
