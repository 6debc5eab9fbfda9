import type { DeliveryAddressInfo } from '@/common/model/DeliveryAddressInfo'
import { FlowEnded } from '@/common/navigation/flow'
import { joined } from '@/common/utils/text'
import { showCommonDialog } from '@/common/widget/MyDialog'
import { DeleteDeliveryAddress } from './goHttp'

/** Asks first. The flow goes on only once the address is gone. */
export async function deleteAddress(address: DeliveryAddressInfo) {
  const hint = joined(address.name, ' ', address.address)
  if (!(await showCommonDialog('是否删除该地址!', { hint }))) throw new FlowEnded()
  return DeleteDeliveryAddress(address)
}
