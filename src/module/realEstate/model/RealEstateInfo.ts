/*
 * Describes a property company as the common fields of a place plus a contact phone.
 */
import { placeKeys } from '@/common/model/Place'
import { record, text, type RecordOf } from '@/common/model/record'

/** A property company. */
export const RealEstateInfo = record({ ...placeKeys, ContactPhone: text })
export type RealEstateInfo = RecordOf<typeof RealEstateInfo>
