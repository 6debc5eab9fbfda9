import { onScopeDispose, watch } from 'vue'
import { watchLocation } from '../phone/location'
import { requestPermissionLocation } from '../phone/permissions'
import { Constant, knownPosition } from './Constant'

/** Keeps `Constant.myLocation` fresh while the calling component lives, with a watch that no other caller ends. */
export function followLocation() {
  let stopLocation: (() => void) | undefined
  // Also after a refusal: the user may yet allow it in the phone's settings.
  void requestPermissionLocation().then(() => (stopLocation = watchLocation((fix) => (Constant.myLocation = fix))))
  onScopeDispose(() => stopLocation?.())
}

/** For a list with distances: rows that came before the first fix lack theirs. */
export function onFirstFix(reload: () => unknown) {
  watch(
    () => Boolean(knownPosition()),
    () => reload(),
  )
}
