import { onScopeDispose, shallowRef } from 'vue'
import { Constant } from '@/common/constant/Constant'
import { watchLocation } from '@/common/phone/location'
import { requestPermissionLocation } from '@/common/phone/permissions'

/** Follows the user with a watch of its own: the shell's may be at rest after a refusal, and must outlive the map. */
export function useOwnPosition() {
  const fix = shallowRef(Constant.myLocation)
  let stopLocation: (() => void) | undefined
  void requestPermissionLocation().then(() => (stopLocation = watchLocation((newer) => (fix.value = newer))))
  onScopeDispose(() => stopLocation?.())
  return fix
}
