import type { DeliveryAddressInfo } from '@/common/model/DeliveryAddressInfo'
import { push } from '@/common/navigation/stack'

const DeliveryAddressPage = () => import('../page/DeliveryAddressPage.vue')

/**
 * Answers what an order form holds from now on: `address.value = await chooseAddress(address.value)`.
 * Without a pick that is its present address, edited if the user did so, or none if the user deleted it.
 */
export const chooseAddress = (deliveryAddressInfo?: DeliveryAddressInfo) =>
  push(DeliveryAddressPage, { deliveryAddressInfo })
