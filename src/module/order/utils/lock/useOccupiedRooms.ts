import type { OrderDetailList } from '@/common/model/OrderInfo'
import { asMine } from '@/common/navigation/flow'
import { withLoading } from '@/common/navigation/loading'
import { oneAtATime } from '@/common/utils/async'
import { addDays, nowInChina, parseDate } from '@/common/utils/dates'
import { hasToasted, toast } from '@/common/utils/toast'
import { useNewest } from '@/common/widget/list/useLoad'
import { showListDialog } from '@/common/widget/MyDialog'
import { computed, ref, shallowRef } from 'vue'
import type { BlueLockOrderInfo as Room } from '../../model/BlueLockOrderInfo'
import { dayOf } from '../../model/rules'
import { GetOrderRoomAndLockInfo } from '../stayHttp'

/** The user's rooms, and the one whose door would open. Without a reply they stay: unlocking needs no network. */
export function useOccupiedRooms(roomLine: OrderDetailList | undefined) {
  const run = useNewest(() => reload())
  const rooms = shallowRef<Room[]>([])
  const currentRoom = shallowRef<Room>()
  const status = ref<'loading' | 'failed' | 'empty'>('loading')
  let confirmedAt = 0

  const roomsOf = (hotel?: string) => rooms.value.filter(({ hotelName }) => hotelName === hotel)
  const roomItems = computed(() => (roomLine || !currentRoom.value ? [] : roomsOf(currentRoom.value.hotelName)))

  const emptyText = computed(() =>
    roomLine || !rooms.value.length ? '您还没有入住的酒店' : '请选择酒店，下拉可重新选择',
  )

  function reload() {
    if (status.value === 'failed') status.value = 'loading'
    return run(GetOrderRoomAndLockInfo, show)
  }

  /** Also lets another hotel be chosen. */
  async function pull() {
    const hasTold = await hasToasted(reload)
    if (status.value !== 'failed') void chooseHotel()
    else if (currentRoom.value && !hasTold) toast('请求失败')
  }

  function show(found: Room[] | undefined, isRefused: boolean) {
    // A refusal mostly says that there are none, but takes no room away.
    status.value = found || (isRefused && !rooms.value.length) ? 'empty' : 'failed'
    if (!found) return
    confirmedAt = +nowInChina()
    rooms.value = found
    const chosen = currentRoom.value
    currentRoom.value = roomLine ? roomOfLine(found, roomLine) : found.find((room) => isSame(room, chosen))
    // In the place of a room that was left, another one's door would open at the next tap.
    if (!chosen) void chooseHotel()
  }

  const chooseHotel = asMine(
    oneAtATime(async () => {
      if (roomLine) return
      const hotels = [...new Set(rooms.value.map(({ hotelName }) => hotelName))]
      const index = hotels.length > 1 ? await showListDialog(hotels, '请选择酒店') : 0
      if (index === undefined) return
      const offered = roomsOf(hotels[index])
      if (!offered.includes(currentRoom.value!)) currentRoom.value = offered[0]
    }),
  )

  const leaveDate = Number(parseDate(dayOf(roomLine?.UseDateTo)))
  const isConfirmed = () => lastNoon() < leaveDate || confirmedAt >= lastNoon()

  /** What opens the current room, unless its guest may have left since. */
  async function getKey() {
    if (!isConfirmed()) await withLoading('', reload)
    if (!isConfirmed()) toast('无法确认您仍在入住，请联网后重试')
    else if (!currentRoom.value) toast('您已不在该房间入住')
    else return currentRoom.value.roomInfoDes?.lockInfo
  }

  void reload()
  return { currentRoom, roomItems, status, emptyText, reload, pull, getKey }
}

const HALF_A_DAY = 12 * 3_600_000

/** Guests leave by noon, and the next ones come after it. Only an order's line names the day. */
const lastNoon = () => +addDays(new Date(+nowInChina() - HALF_A_DAY), 0) + HALF_A_DAY

/** The services may leave out a room's id, or the number on its door. */
const keyOf = ({ hotelName, roomInfoDes: room }: Room) => [hotelName, room?.id, room?.roomId].join()

const isSame = (room: Room, other?: Room) => other && keyOf(room) === keyOf(other)

/** A line's `RoomId` is the room's id, or else the number on its door, which another hotel may have too. */
function roomOfLine(rooms: Room[], { RoomId }: OrderDetailList) {
  if (!RoomId) return undefined
  const numbered = rooms.filter(({ roomInfoDes }) => roomInfoDes?.roomId === RoomId)
  return (
    rooms.find(({ roomInfoDes }) => roomInfoDes?.id === RoomId) ?? (numbered.length === 1 ? numbered[0] : undefined)
  )
}
