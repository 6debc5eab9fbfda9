import type { OrderDetailList } from '@/common/model/OrderInfo'
import { asMine } from '@/common/navigation/flow'
import { toast } from '@/common/utils/toast'
import { useNewest } from '@/common/widget/list/useLoad'
import { showListDialog } from '@/common/widget/MyDialog'
import { computed, ref, shallowRef } from 'vue'
import type { BlueLockOrderInfo as Room } from '../../model/BlueLockOrderInfo'
import { GetOrderRoomAndLockInfo } from '../stayHttp'

/** The user's rooms, and the one whose door would open. Without a reply they stay: unlocking needs no network. */
export function useOccupiedRooms(roomLine: OrderDetailList | undefined) {
  const run = useNewest()
  const rooms = shallowRef<Room[]>([])
  const currentRoom = shallowRef<Room>()
  const status = ref<'loading' | 'failed' | 'empty'>('loading')

  const roomsOf = (hotel?: string) => rooms.value.filter(({ hotelName }) => hotelName === hotel)
  const roomItems = computed(() => (roomLine || !currentRoom.value ? [] : roomsOf(currentRoom.value.hotelName)))

  const emptyText = computed(() =>
    roomLine || !rooms.value.length ? '您还没有入住的酒店' : '请选择酒店，下拉可重新选择',
  )

  function reload() {
    if (status.value === 'failed') status.value = 'loading'
    return run(GetOrderRoomAndLockInfo, show)
  }

  function show(found: Room[] | undefined) {
    status.value = found ? 'empty' : 'failed'
    if (!found) return void (currentRoom.value && toast('请求失败'))
    rooms.value = found
    currentRoom.value = roomLine ? roomOfLine(found, roomLine) : found.find((room) => isSame(room, currentRoom.value))
    if (!roomLine) void chooseHotel()
  }

  const chooseHotel = asMine(async () => {
    const hotels = [...new Set(rooms.value.map(({ hotelName }) => hotelName))]
    const index = hotels.length > 1 ? await showListDialog(hotels, '请选择酒店') : 0
    if (index === undefined) return
    const offered = roomsOf(hotels[index])
    if (!offered.includes(currentRoom.value!)) currentRoom.value = offered[0]
  })

  void reload()
  return { currentRoom, roomItems, status, emptyText, reload }
}

const isSame = (room: Room, other?: Room) =>
  other && room.hotelName === other.hotelName && room.roomInfoDes?.id === other.roomInfoDes?.id

/** A line's `RoomId` is the room's id, or else the number on its door, which another hotel may have too. */
function roomOfLine(rooms: Room[], { RoomId }: OrderDetailList) {
  if (!RoomId) return undefined
  const numbered = rooms.filter(({ roomInfoDes }) => roomInfoDes?.roomId === RoomId)
  return (
    rooms.find(({ roomInfoDes }) => roomInfoDes?.id === RoomId) ?? (numbered.length === 1 ? numbered[0] : undefined)
  )
}
