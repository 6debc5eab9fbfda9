import { placeKeys } from '@/common/model/Place'
import { record, texts, type RecordOf } from '@/common/model/record'

/** A car park. `SurplusPackCount` is its free spaces. */
export const ParkInfo = record({ ...placeKeys, ...texts('Phone', 'SurplusPackCount') })
export type ParkInfo = RecordOf<typeof ParkInfo>
