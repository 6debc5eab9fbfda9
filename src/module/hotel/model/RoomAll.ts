import { listOrEmpty, record, texts, type RecordOf } from '@/common/model/record'

/** The names of building and floor are not the service's: `RoomAll` hands them down. */
const Room = record({
  ...texts('Id', 'Name', 'Window', 'Direction', 'NearRoad', 'IsSilence', 'Remark', 'RoomImage'),
  ...texts('floorName', 'buildingName'),
})
export type Room = RecordOf<typeof Room>

const Floor = record({ ...texts('Id', 'Name'), children: listOrEmpty(Room) })

const Building = record({ ...texts('Id', 'Name'), children: listOrEmpty(Floor) }, (building) => {
  for (const floor of building.children)
    for (const room of floor.children) Object.assign(room, { buildingName: building.Name, floorName: floor.Name })
})
export type Building = RecordOf<typeof Building>

/** The rooms of one type that are free for a stay, by building and floor. */
export const RoomAll = record({ roomDataList: listOrEmpty(Building) })
export type RoomAll = RecordOf<typeof RoomAll>

export const roomsIn = (roomAll?: RoomAll) =>
  roomAll?.roomDataList.flatMap((building) => building.children).flatMap((floor) => floor.children) ?? []

export const labelOf = ({ buildingName = '', floorName = '', Name = '' }: Room) =>
  `${buildingName}-${floorName}-${Name}`
