import { record, texts, type RecordOf } from './record'

/** `CountryId` and `CountryName` are the county's; `defaults` "1" marks the default address. */
export const DeliveryAddressInfo = record({
  ...texts('Row', 'id', 'user_id', 'name', 'mobilephone', 'address', 'defaults', 'postalcode', 'AddressInfo'),
  ...texts('CountryId', 'ProviceId', 'CityId', 'ProviceName', 'CityName', 'CountryName'),
})
export type DeliveryAddressInfo = RecordOf<typeof DeliveryAddressInfo>
