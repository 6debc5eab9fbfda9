import { showLoading } from '@/common/navigation/loading'
import { today } from '@/common/utils/dates'
import { toast } from '@/common/utils/toast'
import { useNewest, type Load } from '@/common/widget/list/useLoad'
import { shallowReactive } from 'vue'
import { RoomInfos } from '../model/RoomInfos'
import { movedToToday, tonight, type Stay } from '../model/Stay'
import { getRoomList } from './goHttp'

export interface Rooms extends Load<RoomInfos> {
  stay: Stay
  change(stay: Stay): Promise<void>
}

/** A stay and the rooms offered for it. They change only together, so what is shown is what is booked. */
export function useRooms(hotelId: string) {
  const run = useNewest(reload)
  const rooms: Rooms = shallowReactive<Rooms>({
    stay: tonight(),
    value: undefined,
    state: 'loading',
    reload,
    change,
  })

  function reload() {
    if (rooms.stay.checkIn < today()) Object.assign(rooms, { stay: movedToToday(rooms.stay), value: undefined })
    return search(rooms.stay)
  }

  function search(stay: Stay) {
    rooms.state = 'loading'
    return run(
      // A refusal means that there are no rooms for this stay.
      async () => (await getRoomList(hotelId, stay)) ?? RoomInfos.fromJson({}),
      (value) => Object.assign(rooms, value ? { stay, value, state: 'done' } : { state: 'failed' }),
    )
  }

  async function change(stay: Stay) {
    // A room tapped meanwhile would be booked for the stay before.
    const endLoading = showLoading('正在获取数据...', 1000, { blocksAtOnce: true })
    await search(stay).finally(endLoading)
    if (rooms.state === 'failed') toast('请求失败')
  }

  void reload()
  return rooms
}
