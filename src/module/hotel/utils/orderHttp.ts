/*
 * Turns a booking and a coupon into the form of a hotel order and sends it through createOrder.
 * The guests and the contact's phone come from the booking, the contact's name and card number
 * from the signed-in user. If the order is refused, tellRoomTaken looks at the reply.
 */
import { Constant } from '@/common/constant/Constant'
import type { BaseHttpRep } from '@/common/http/BaseHttpRep'
import { token } from '@/common/http/fields'
import { createOrder } from '@/common/http/GoHttpUtils'
import { format, nowInChina } from '@/common/utils/dates'
import { showCommonDialog } from '@/common/widget/MyDialog'
import type { Booking } from '../model/Booking'
import { travellerIn, type Guest } from '../model/Guest'
import { labelOf } from '../model/RoomAll'

/**
 * A guest for whom travellerIn finds nobody is sent with an empty phone.
 */
const personOf = (guest: Guest) => ({
  ts_ot_CertType: 1,
  ts_ot_Sex: '',
  ts_ot_CertNo: guest.certNo,
  ts_ot_Name: guest.name,
  // Room locks open by phone, so a traveller's number must not pass to anyone else.
  ts_to_od_Phone: travellerIn(guest)?.phone ?? '',
})

/**
 * The dialog is opened without waiting for it, so the answer is there at once: true for a taken
 * room, false for other refusals.
 */
function tellRoomTaken({ resultcode }: BaseHttpRep) {
  const isTaken = resultcode === '504'
  if (isTaken) void showCommonDialog('当前房间已被其他客人占用，请选择其他房间！')
  return isTaken
}

/**
 * RoomCount is the number of guests, the same count that feesOf charges for. RoomArray and
 * RoomInfoArray both come from rooms, so their entries match by position.
 */
export function UnifiedOrder2(
  { hotelId, roomType, isHourRoom, stay, rooms, guests, phone }: Booking,
  couponId: string,
) {
  // Spreading false adds nothing, so HourRuleId is in the form only for an hour room.
  const form = {
    token: token(),
    SysType: '2',
    user_discount_id: couponId,
    storeId: hotelId,
    connectName: Constant.userInfo?.smUiName ?? '',
    connectTelephone: phone,
    use_date: format(stay.checkIn),
    LeaveDate: format(stay.checkOut),
    KeepDateTime: format(nowInChina(), 'yyyy-MM-dd HH:mm:ss'),
    card_type: '0',
    card_no: Constant.userInfo?.smUiCertNo ?? '',
    ...(isHourRoom && { HourRuleId: roomType.RuleId }),
    RoomTypeArray: [
      {
        RoomCount: guests.length,
        RoomTypeId: roomType.Id,
        RoomTypeName: roomType.Name,
        RoomArray: rooms.map(({ Id }) => Id),
        RoomInfoArray: rooms.map(labelOf),
      },
    ],
    personInfo: guests.map(personOf),
    isHotel: true,
  }
  return createOrder(form, { loading: '正在提交...', onRefused: tellRoomTaken })
}
