/*
 * Sends the user's position, with name and phone when someone is logged in, after renewing it.
 */
import { Constant } from '@/common/constant/Constant'
import { renewLocation } from '@/common/constant/freshLocation'
import { tokens } from '@/common/http/fields'
import { request } from '@/common/http/request'

/** Sends nothing but where the user is now. Out of sight the phone tells the app no position. */
export async function UploadUserLocation() {
  // Visibility is tested first, so a hidden app does not even begin to renew the position.
  if (document.hidden || !(await renewLocation())) return undefined
  // Read after the await, so that the renewed position is sent and not the one before it.
  const { myLocation: at = {}, userInfo: user } = Constant
  return request({
    service: 'infra',
    path: 'Nopowerapi/UploadUserLocation',
    body: {
      Provice: at.Province ?? '',
      City: at.City ?? '',
      County: at.District ?? '',
      Address: at.address ?? '',
      Lng: at.longitude ?? '',
      Lat: at.latitude ?? '',
      High: at.Altitude ?? '',
      LocationType: '0',
      Mac: '',
      MapType: '0',
      Source: '2',
      ...(user && { Name: user.smUiName ?? '', Telephone: user.smUiPhone ?? '', UserId: user.smUiID ?? '' }),
      ...tokens(),
    },
    toast: 'never',
    renewLogin: 'never',
  })
}
