import type { OrderDetailList } from '@/common/model/OrderInfo'
import { openDialog } from '@/common/navigation/stack'
import { present } from '@/common/utils/text'
import { showCommonDialog } from '@/common/widget/MyDialog'
import { toast } from '@/common/utils/toast'
import { leaveDateAfter } from '../model/leaveDateAfter'
import { attempt, type Outcome } from './attempt'
import { ApplayBackRoom, KeepOnLive, UserCallService } from './stayHttp'

// What a guest can do for a room while `roomAllows(…).stay`.

const CheckInDialog = () => import('../widget/CheckInDialog.vue')
const CallServiceDialog = () => import('../widget/CallServiceDialog.vue')

export async function continueReside(room: OrderDetailList): Promise<Outcome> {
  const days = Number(await openDialog(CheckInDialog, { roomNumber: present(room.RoomId) ?? '' }))
  if (!days) return 'declined'
  const leaveDate = leaveDateAfter(room, days)
  if (leaveDate) return attempt(() => KeepOnLive(room.Id, leaveDate))
  toast('无法计算离店日期，请核对续住天数')
  return 'declined'
}

/** A wish that has not got through comes back in its dialog. The order stays as it is, so there is no outcome. */
export async function CallService(room: OrderDetailList, unsent = ''): Promise<void> {
  const wish = await openDialog(CallServiceDialog, { unsent })
  if (wish && (await attempt(() => UserCallService(room.Id, wish))) === 'failed') await CallService(room, wish)
}

export async function backRoom(room: OrderDetailList): Promise<Outcome> {
  if (!(await showCommonDialog('是否立即退房?', { ConfirmText: '立即退房' }))) return 'declined'
  return attempt(() => ApplayBackRoom(room.Id))
}
