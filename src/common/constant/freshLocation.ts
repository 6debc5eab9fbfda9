import { onScopeDispose, watch } from 'vue'
import { actFor, unasked } from '../navigation/flow'
import { watchPlace } from '../phone/watchPlace'
import { requestPermissionLocation } from '../phone/permissions'
import { ignore, within } from '../utils/async'
import { AN_HOUR } from '../utils/dates'
import { Constant, knownPosition } from './Constant'

/** After a longer sleep the phone may be in another town. */
const CURRENT = 3 * 60_000
const PATIENCE = 3000
/** A place of hours ago may send help to the wrong town. */
const PATIENCE_WITH_OLD = 10_000
/** Enough for a position and the names of its place. */
const ONE_FIX = 20_000

function follow(onFix?: () => unknown) {
  return watchPlace((fix) => {
    Constant.myLocation = fix
    onFix?.()
  })
}

/** As the user has answered last. */
let isAllowed = true

/** Keeps `Constant.myLocation` fresh while the calling component lives, with a watch that no other caller ends. */
export function followLocation() {
  let isOver = false
  let stop: (() => void) | undefined
  void requestPermissionLocation().then((answer) => {
    isAllowed = answer
    // Also after a refusal: the user may yet allow it in the phone's settings.
    if (!isOver) stop = follow()
  })
  onScopeDispose(() => {
    isOver = true
    stop?.()
  })
}

/** Not a number, and so neither old nor current, while no place is known. */
const age = (now = Date.now()) => now - (Constant.myLocation?.time ?? NaN)
const isCurrent = () => age() < CURRENT

/** Stands before a place at which the user was hours ago, and else is empty. */
export function hoursAgo(now?: number) {
  const hours = Math.floor(age(now) / AN_HOUR)
  // A clock that has been set back makes it negative.
  return hours > 0 ? `${hours}小时前的位置：` : ''
}

/** Waits a moment for a position that is old or missing. Answers whether it is known where the user is now. */
export async function renewLocation() {
  const patience = age() >= AN_HOUR ? PATIENCE_WITH_OLD : PATIENCE
  if (isAllowed && !document.hidden && !isCurrent()) await within(patience, newLocation()).catch(ignore)
  return isCurrent()
}

function newLocation() {
  const over = new AbortController()
  setTimeout(() => over.abort(), ONE_FIX)
  return new Promise<void>((done) => {
    over.signal.onabort = follow(() => isCurrent() && done())
    // A phone that is being locked may put the app to sleep, and whoever waits with it.
    document.addEventListener('visibilitychange', () => done(), { signal: over.signal })
  })
}

/** For a list with distances: rows from before the first fix lack theirs, and those from before a sleep are wrong. */
export function onFirstFix(reload: () => unknown) {
  watch(
    () => (knownPosition() && Constant.myLocation?.time) ?? 0,
    (time, before) => time - before > CURRENT && actFor(unasked(), reload),
  )
}
