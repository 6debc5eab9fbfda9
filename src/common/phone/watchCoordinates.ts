import { ignore, noteReason } from '../utils/async'
import { askInTurn } from './askInTurn'
import { isNative, platform } from './platform'

/** As the satellites give it: WGS-84. */
export type Position = Pick<
  GeolocationCoordinates,
  'longitude' | 'latitude' | 'accuracy' | 'altitude' | 'heading' | 'speed'
>
/** `time` is given only where it is not now. */
type Watcher = { onPosition: (position: Position, time?: number) => void; signal: AbortSignal }

const maximumAge = 10_000
const RETRY_AFTER = 15_000
const HEAD_START = 3000

/** Reports positions until the signal aborts. A failure does not end it: the user may yet switch location on. */
export const watchCoordinates = (watcher: Watcher) =>
  void (isNative ? watchPhone(watcher) : watchBrowser(watcher, true))

function watchBrowser({ onPosition, signal }: Watcher, enableHighAccuracy: boolean) {
  const options = { enableHighAccuracy, maximumAge }
  const id = navigator.geolocation.watchPosition(({ coords }) => onPosition(coords), ignore, options)
  signal.addEventListener('abort', () => navigator.geolocation.clearWatch(id))
}

/** A watch of the phone is over at its first error, such as a time-out indoors, so a new one follows it. */
async function watchPhone(watcher: Watcher) {
  while (!watcher.signal.aborted) {
    await watchPhoneUntilError(watcher).catch(ignore)
    await new Promise((resume) => setTimeout(resume, RETRY_AFTER))
  }
}

async function watchPhoneUntilError({ onPosition, signal }: Watcher) {
  const { Geolocation } = await import('@capacitor/geolocation')
  // Starting a watch would ask for whatever permission it lacks; a user who has answered once is not asked again.
  let allowed = await Geolocation.checkPermissions()
  if (allowed.coarseLocation === 'prompt') allowed = await askInTurn(() => Geolocation.requestPermissions())
  if (signal.aborted || allowed.coarseLocation !== 'granted') return
  const enableHighAccuracy = allowed.location === 'granted'

  let end!: () => void
  const ended = new Promise<void>((resolve) => (end = resolve))
  signal.addEventListener('abort', end)
  const stopAsking = platform === 'android' && enableHighAccuracy ? askWebViewToo(onPosition) : ignore
  try {
    const id = await Geolocation.watchPosition(
      { enableHighAccuracy, maximumAge, interval: 5000, timeout: 30_000 },
      (position, error) => {
        stopAsking()
        // An iPhone begins with the last place that it knows, however old.
        if (position) onPosition(position.coords, platform === 'ios' ? position.timestamp : undefined)
        else {
          noteReason(error)
          end()
        }
      },
    )
    await ended
    await Geolocation.clearWatch({ id })
  } finally {
    stopAsking()
    signal.removeEventListener('abort', end)
  }
}

/**
 * Without Google's services the plugin listens to satellites alone, which no room receives. The web view also finds the
 * phone by the networks around it, but less exactly, so the plugin has a head start.
 */
function askWebViewToo(onPosition: Watcher['onPosition']) {
  const asking = new AbortController()
  const timer = setTimeout(() => watchBrowser({ onPosition, signal: asking.signal }, false), HEAD_START)
  return () => {
    clearTimeout(timer)
    asking.abort()
  }
}
