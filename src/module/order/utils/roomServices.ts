/*
 * Runs what a hotel guest does for one room. Each function first asks, through a dialog or the
 * hotel's own check, and only then sends its request or opens the next page; giving up at the
 * question ends it without a result. Extending and checking out also hand over a look at the
 * room's line, which tells from its new state whether the change has happened.
 */
import { orNone } from '@/common/http/outcome'
import type { OrderDetailList, OrderInfo } from '@/common/model/OrderInfo'
import { openDialog, push } from '@/common/navigation/stack'
import { present } from '@/common/utils/text'
import { toast } from '@/common/utils/toast'
import { showCommonDialog } from '@/common/widget/MyDialog'
import { UseState } from '../model/codes'
import { leaveDateAfter } from '../model/leaveDateAfter'
import { titleOf } from '../model/rules'
import { lookAtLine } from './lookAtLine'
import type { Change } from './perform'
import { ApplayBackRoom, JudgeDirectByUser, KeepOnLive, UserCallService } from './stayHttp'

// What a guest can do for a room, from arriving to leaving.

const HotelIdCardPage = () => import('../page/hotel/HotelIdCardPage.vue')
const CheckInDialog = () => import('../widget/CheckInDialog.vue')
const CallServiceDialog = () => import('../widget/CallServiceDialog.vue')

export async function selfCheckIn(orderInfo: OrderInfo, roomLine: OrderDetailList): Change {
  if (!(await JudgeDirectByUser(roomLine.Id))) return undefined
  return push(HotelIdCardPage, { orderInfo, roomLine })
}

export async function continueReside(order: OrderInfo, room: OrderDetailList): Change {
  const days = Number(await openDialog(CheckInDialog, { roomNumber: present(room.RoomId) ?? '' }))
  // A dialog closed without an answer gives NaN and a '0' gives 0, so neither extends the stay,
  // while '2' goes on as 2.
  if (!days) return undefined
  const leaveDate = leaveDateAfter(room, days)
  // The line as it stands by then, with 0 days added, must give the same date as the old line with
  // `days` added.
  const isExtended = () => lookAtLine(order, room, (now) => leaveDateAfter(now, 0) === leaveDate)
  // Without a date to send, a toast takes the place of the request and the result is undefined.
  return leaveDate ? KeepOnLive(room.Id, leaveDate, isExtended) : void toast('请求失败')
}

/** A wish that has not got through comes back in its dialog. The order stays as it is, so there is no outcome. */
export async function CallService(room: OrderDetailList, unsent = ''): Promise<void> {
  const wish = await openDialog(CallServiceDialog, { unsent })
  if (!wish) return
  // The wish is passed on as `unsent`, so this goes round until an answer comes or the dialog
  // returns nothing.
  if (await orNone(UserCallService(room.Id, wish))) toast('已通知酒店')
  else await CallService(room, wish)
}

export async function backRoom(order: OrderInfo, room: OrderDetailList): Change {
  // Room 301 adds '301号' to the type's name; without a `RoomId` there is no number to add.
  const hint = titleOf(room.TypeName, room.RoomId && `${room.RoomId}号`)
  if (!(await showCommonDialog('是否立即退房?', { hint, ConfirmText: '立即退房' }))) return undefined
  const hasLeft = () => lookAtLine(order, room, (now) => now.UseState === UseState.used)
  return ApplayBackRoom(room.Id, hasLeft)
}
