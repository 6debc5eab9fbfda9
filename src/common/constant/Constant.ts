import { reactive } from 'vue'
import type { CityBean } from '../model/CityBean'
import type { MyLocation } from '../model/MyLocation'
import type { UserInfo } from '../model/UserInfo'

/** The little that every module may know. Screens follow it by themselves; what one module needs stays there. */
export const Constant = reactive<{
  /** None while nobody is logged in. */
  userInfo?: UserInfo
  /** None until the first fix. */
  myLocation?: MyLocation
  /** The city whose home is shown. */
  cityBean?: CityBean
  /** Whether the last login was by SMS code. */
  isNewsLogin: boolean
}>({ isNewsLogin: false })

/** Where the user is, once a fix has both coordinates and neither is "0". */
export function knownPosition() {
  const { longitude, latitude } = Constant.myLocation ?? {}
  return longitude && latitude && Number(longitude) && Number(latitude) ? { longitude, latitude } : undefined
}

/** The user's name and phone, with which a form's contact starts. */
export const ownContact = () => ({ name: Constant.userInfo?.smUiName ?? '', phone: Constant.userInfo?.smUiPhone ?? '' })
