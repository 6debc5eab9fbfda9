import { NoReply } from '@/common/http/NoReply'
import { useNewest, type Load } from '@/common/widget/list/useLoad'
import { shallowReactive } from 'vue'
import { RoomInfos } from '../model/RoomInfos'
import { tonight, type Stay } from '../model/Stay'
import { getRoomList } from './goHttp'

export interface Rooms extends Load<RoomInfos> {
  stay: Stay
  change(stay: Stay): Promise<void>
}

/** A stay and the rooms offered for it. They change only together, so what is shown is what is booked. */
export function useRooms(hotelId: string) {
  const run = useNewest()
  const rooms: Rooms = shallowReactive<Rooms>({
    stay: tonight(),
    value: undefined,
    state: 'loading',
    reload: () => search(rooms.stay, false),
    change: (stay) => search(stay, true),
  })

  function search(stay: Stay, isChange: boolean) {
    rooms.state = 'loading'
    return run(
      () => ask(stay, isChange),
      (value) => Object.assign(rooms, value ? { stay, value, state: 'done' } : { state: 'failed' }),
    )
  }

  /** A refusal means that there are no rooms for this stay. */
  async function ask(stay: Stay, isChange: boolean) {
    try {
      return (await getRoomList(hotelId, stay, isChange)) ?? RoomInfos.fromJson({})
    } catch (error) {
      if (isChange && error instanceof NoReply) error.tell()
      throw error
    }
  }

  void rooms.reload()
  return rooms
}
