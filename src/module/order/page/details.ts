import type { OrderInfo } from '@/common/model/OrderInfo'
import { behindDoor } from '@/common/navigation/doors'
import { OrderType } from '../model/codes'

const toCome = (name: string) => behindDoor<{ orderInfo: OrderInfo }, boolean>('order', name)

/** The details screen of each type of order. A parking order has none. */
export const detailsPages = new Map<string | undefined, ReturnType<typeof toCome>>([
  [OrderType.catering, toCome('OrderDetailsCateringPage')],
  [OrderType.hotel, toCome('OrderDetailsHotelPage')],
  [OrderType.scenicArea, toCome('OrderDetailsScenicAreaPage')],
  [OrderType.travelAgency, () => import('./OrderDetailsTravelAgencyPage.vue')],
  [OrderType.station, () => import('./OrderDetailsStationPage.vue')],
  [OrderType.shopping, () => import('./OrderDetailsShoppingPage.vue')],
  [OrderType.property, () => import('./OrderDetailsPropertyPage.vue')],
])
