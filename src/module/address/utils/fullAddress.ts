import type { DeliveryAddressInfo } from '@/common/model/DeliveryAddressInfo'
import { placeOf, present } from '@/common/utils/text'

/** Region, street and house. Some users have typed the region, or its end, into the street as well. */
export function fullAddress({ ProviceName, CityName, CountryName, address }: DeliveryAddressInfo) {
  const region = [ProviceName, CityName, CountryName].filter((part) => present(part) !== undefined)
  const typedFrom = region.findIndex((part) => address?.startsWith(part!))
  return placeOf(...(typedFrom < 0 ? region : region.slice(0, typedFrom)), address)
}
