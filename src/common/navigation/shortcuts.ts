import * as screens from './screens'
import { push, pushCall } from './stack'

/** Opens a listing's details by its business key. */
export function openWidget(kind: string | undefined, id = '', title = '') {
  if (kind === '1') void push(screens.MerchantDetailsPage, { id })
  if (kind === '2') void push(screens.HotelDetailsPage, { id })
  if (kind === '3') void push(screens.TravelProductDetailsPage, { id })
  if (kind === '4') void push(screens.ScenicDetailsPage, { id })
  if (kind === '8') void push(screens.AgriculturalDetailsPage, { id, title })
}

export function goNavigation({ latitude = '', longitude = '', address = '' }) {
  void push(screens.MapPage, { latitude, longitude, address })
}

/** Places a video call to a user name of the notification server. */
export const startCall = (targetUserId: string) => pushCall(screens.MeetingPage, { targetUserId })
