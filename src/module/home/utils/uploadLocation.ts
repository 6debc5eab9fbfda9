import { Constant } from '@/common/constant/Constant'
import { tokens } from '@/common/http/fields'
import { request } from '@/common/http/request'

/** Sends nothing before the first fix. */
export async function UploadUserLocation() {
  const { myLocation: at, userInfo: user } = Constant
  if (!at) return undefined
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
