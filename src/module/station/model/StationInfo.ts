import { listOrEmpty, record, text, texts, type RecordOf } from '@/common/model/record'

/** A coach station. `OrganId` is its organisation at the merchants' service, which has its stops and runs. */
export const StationInfo = record({
  ...texts('Id', 'Name', 'ProviceName', 'CityName', 'CountyName', 'OrganId', 'Distance'),
  PicArray: listOrEmpty(text),
})
export type StationInfo = RecordOf<typeof StationInfo>

export const UserStationInfo = record(texts('Token'))

/** A stop. `JaneSpell` is the initials of its name. */
export const StaionSiteItem = record(texts('Id', 'Name', 'JaneSpell', 'IsStartSite'))
export type StaionSiteItem = RecordOf<typeof StaionSiteItem>
