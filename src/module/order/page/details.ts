/*
 * Maps an order's type to a function that imports its details page on demand. The key may be
 * undefined, as an order's type may be missing, and a lookup then finds nothing.
 */
import type { OrderInfo } from '@/common/model/OrderInfo'
import { OrderType } from '../model/codes'

/**
 * The props each page has to accept; `onClose` passes `true` or nothing, never `false`.
 */
type Details = new () => { $props: { orderInfo: OrderInfo; onClose?: (changed?: true) => unknown } }

/** The details screen of each type of order. A parking order has none. */
export const detailsPages = new Map<string | undefined, () => Promise<{ default: Details }>>([
  [OrderType.catering, () => import('./OrderDetailsCateringPage.vue')],
  [OrderType.hotel, () => import('./OrderDetailsHotelPage.vue')],
  [OrderType.scenicArea, () => import('./OrderDetailsScenicAreaPage.vue')],
  [OrderType.travelAgency, () => import('./OrderDetailsTravelAgencyPage.vue')],
  [OrderType.station, () => import('./OrderDetailsStationPage.vue')],
  [OrderType.shopping, () => import('./OrderDetailsShoppingPage.vue')],
  [OrderType.property, () => import('./OrderDetailsPropertyPage.vue')],
])
