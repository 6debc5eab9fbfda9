import { listOrEmpty, record, texts, type RecordOf } from '@/common/model/record'

/** A room type. Prices are fen, and `StardandPrice` is that of one room for one night. */
const RoomList = record({
  ...texts('Id', 'HotelId', 'Name', 'ShortName', 'StardandPrice', 'CanOverCount', 'FrontMoney', 'BedCount'),
  ...texts('CanInCount', 'BreakCount', 'Image', 'IsOpen', 'Remark', 'IsBookByRoom', 'SellPlatform', 'ParentId'),
  ...texts('RuleId', 'OutlineId', 'CanBookFrom', 'CanBookTo', 'FreeCount', 'OldPrice'),
})
export type RoomList = RecordOf<typeof RoomList>

/** What an order names it by: a room may be let at several hourly rates. */
export const keyOf = ({ Id, RuleId }: RoomList) => [Id, RuleId].join()

/** What a hotel offers for one stay, by the day and by the hour. */
export const RoomInfos = record({ roomTypeList: listOrEmpty(RoomList), hourRoomTypeList: listOrEmpty(RoomList) })
export type RoomInfos = RecordOf<typeof RoomInfos>

/** The guest chooses the very rooms, and pays the pre-stored fee. */
export const isBookByRoom = (roomType: RoomList) => roomType.IsBookByRoom === '1'
