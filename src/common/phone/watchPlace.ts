import type { MyLocation } from '../model/MyLocation'
import { toGcj02 } from './gcj02'
import { lastPlaceNear, placeAt } from './geocoder'
import { watchCoordinates, type Position } from './watchCoordinates'

/**
 * Reports every position at once, with the names of the last place while it is near, and again when the names have
 * come. Answers the function that stops this watch, and no other.
 */
export function watchPlace(onFix: (fix: MyLocation) => void): () => void {
  const watch = new AbortController()
  let latest: Position
  async function onPosition(position: Position, time = Date.now()) {
    if (watch.signal.aborted) return
    latest = position
    const point = toGcj02(position)
    const fix = {
      ...measure(position),
      longitude: point.longitude.toFixed(6),
      latitude: point.latitude.toFixed(6),
      time,
    }
    const near = lastPlaceNear(point)
    onFix({ ...fix, ...near })
    const place = await placeAt(point)
    if (place && place !== near && position === latest && !watch.signal.aborted) onFix({ ...fix, ...place })
  }
  watchCoordinates({ onPosition, signal: watch.signal })
  return () => watch.abort()
}

const measure = ({ altitude, accuracy, heading, speed }: Position): MyLocation => ({
  Altitude: altitude?.toFixed(1),
  Radius: accuracy.toFixed(1),
  direction: measured(heading),
  Speed: measured(speed),
})

/** What was not measured comes as null, NaN or -1, depending on the platform. */
const measured = (value: number | null) => (typeof value === 'number' && value >= 0 ? value.toFixed(1) : undefined)
