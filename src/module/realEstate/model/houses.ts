/*
 * Describes the levels of a home, from compound through building to house.
 */
import { record, texts } from '@/common/model/record'

/** A compound. */
export const VillageInfo = record(
  texts('Id', 'OrganId', 'Name', 'Pxh', 'Address', 'BuildingCount', 'HouseCount', 'Note'),
)

export const BuildingInfo = record(texts('Id', 'OrganId', 'PType', 'Pid', 'Name', 'Pxh'))

/**
 * It carries the IDs and names of its compound and building, so it can be shown without looking
 * them up.
 */
export const HouseInfo = record({
  ...texts('Row', 'Id', 'OrganId', 'VillageInfoId', 'BuildingId', 'UnitNumber', 'Floor', 'RoomNumber'),
  ...texts('CreateTime', 'VillageInfoName', 'BuildingName', 'Name'),
})
