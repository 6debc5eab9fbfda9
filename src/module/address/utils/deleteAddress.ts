import type { DeliveryAddressInfo } from '@/common/model/DeliveryAddressInfo'
import { joined } from '@/common/utils/text'
import { showCommonDialog } from '@/common/widget/MyDialog'
import { DeleteDeliveryAddress } from './goHttp'

/** Asks first; answers true when the address is gone. */
export const deleteAddress = async (address: DeliveryAddressInfo) =>
  (await showCommonDialog('是否删除该地址!', { hint: joined(address.name, ' ', address.address) }))
    ? DeleteDeliveryAddress(address)
    : undefined
