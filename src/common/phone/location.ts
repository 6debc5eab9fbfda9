import type { MyLocation } from '../model/MyLocation'
import { ignore, within } from '../utils/async'
import { toGcj02 } from './gcj02'
import { placeAt } from './geocoder'
import { watchPositions, type Position } from './positions'

/** One fix; undefined when the user refuses or none comes within 15 seconds. */
export async function getLocation(): Promise<MyLocation | undefined> {
  const watch = new AbortController()
  const first = new Promise<Position>((onPosition, onFailure) =>
    watchPositions({ onPosition, onFailure, signal: watch.signal }),
  )
  const position = await within(15_000, first).catch(ignore)
  watch.abort()
  return position && toFix(position)
}

/** Reports every fix. Answers the function that stops this watch, and no other. */
export function watchLocation(onFix: (fix: MyLocation) => void): () => void {
  const watch = new AbortController()
  let arrived = 0
  let reported = 0
  async function onPosition(position: Position) {
    const number = ++arrived
    const fix = await toFix(position)
    // A fix whose address took long must not replace a later one.
    if (watch.signal.aborted || number < reported) return
    reported = number
    onFix(fix)
  }
  watchPositions({ onPosition, signal: watch.signal })
  return () => watch.abort()
}

async function toFix(position: Position): Promise<MyLocation> {
  const point = toGcj02(position)
  return {
    longitude: point.longitude.toFixed(6),
    latitude: point.latitude.toFixed(6),
    Altitude: position.altitude?.toFixed(1),
    Radius: position.accuracy.toFixed(1),
    direction: measured(position.heading),
    Speed: measured(position.speed),
    ...(await placeAt(point)),
  }
}

/** What was not measured comes as null, NaN or -1, depending on the platform. */
const measured = (value: number | null) => (typeof value === 'number' && value >= 0 ? value.toFixed(1) : undefined)
