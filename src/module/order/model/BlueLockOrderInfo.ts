import { keyed, list, record, text, type RecordOf } from '@/common/model/record'

/** Texts whose fields begin in lower case, unlike their keys. */
const lowered = <K extends string>(...keys: K[]) =>
  Object.fromEntries(keys.map((key) => [key[0]!.toLowerCase() + key.slice(1), keyed(key, text)])) as Record<
    Uncapitalize<K>,
    typeof text
  >

/** `param5` is the lock's Bluetooth id, `param6` the bytes that open it, in hexadecimal. */
const LockInfo = record({
  ...lowered('Id', 'CompanyName', 'Param1', 'Param2', 'Param3', 'Param4', 'Param5', 'Param6', 'Param7', 'Param8'),
  ...lowered('Param9', 'Param10', 'Param11', 'Param12', 'IsOpen', 'IsOut', 'OrganId', 'RoomId', 'CreateTime'),
})

/** `id` is the `RoomId` of an order's line, `roomId` the number on the door. */
const RoomInfoDes = record({ ...lowered('Id', 'LockId', 'RoomId'), lockInfo: LockInfo })

const Persons = record(lowered('UserName', 'Phone'))

/** A room that the user is staying in. */
export const BlueLockOrderInfo = record({
  ...lowered('Id', 'RoomTypeId', 'RoomTypeName', 'HotelName', 'LiveInState'),
  roomInfoDes: keyed('RoomInfoDes', RoomInfoDes),
  persons: keyed('Persons', list(Persons)),
})
export type BlueLockOrderInfo = RecordOf<typeof BlueLockOrderInfo>
