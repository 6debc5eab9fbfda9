import { Constant } from '@/common/constant/Constant'
import { useInterval } from '@/common/navigation/screen'
import { watchLocation } from '@/common/phone/location'
import { requestPermissionLocation } from '@/common/phone/permissions'
import { onScopeDispose } from 'vue'
import { UploadUserLocation } from './uploadLocation'

/** Keeps `Constant.myLocation` fresh and uploads it every minute, for as long as the calling page lives. */
export function useLocation() {
  let stopLocation: (() => void) | undefined
  // Also after a refusal: the user may yet allow it in the phone's settings.
  void requestPermissionLocation().then(() => (stopLocation = watchLocation((fix) => (Constant.myLocation = fix))))
  useInterval(60_000, UploadUserLocation)
  onScopeDispose(() => stopLocation?.())
}
