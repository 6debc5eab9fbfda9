import type { Guest } from './Guest'
import type { Room } from './RoomAll'
import type { RoomList } from './RoomInfos'
import type { Stay } from './Stay'

/** What the order form holds. There is one guest for each room, whether the rooms were chosen or only counted. */
export interface Booking {
  hotelId?: string
  roomType: RoomList
  isHourRoom: boolean
  stay: Stay
  rooms: Room[]
  guests: Guest[]
  phone: string
}
