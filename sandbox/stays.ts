/*
 * Runs a hotel stay on paid orders: check-in, extension, service calls, check-out and the lock
 * data of occupied rooms. The guards build on each other: `paidRoom` finds the user's own room,
 * and `roomToEnter` or `occupiedRoom` adds the state that the step needs. They return the live
 * order and room, which the handlers change directly. `GetState` "1" marks a room as entered and
 * `UseState` "2" as left.
 */
import { uploaded } from './files'
import type { Line, Order } from './kit/Order'
import { orders, ownLine } from './kit/orders'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { state } from './kit/state'
import { dateTime, day } from './kit/time'
import { userOf } from './kit/users'
import { papers } from './ocr'

const LEAST_SIMILARITY = 80

/** What the front desks have been asked for. */
export const serviceCalls = state(() => [] as { room: string; content: string }[])

const isStay = (order: Order) => order.oi_OrderTypeID === '2'
/**
 * Both fields are needed, as `GetState` stays "1" after check-out.
 */
const isOccupied = (room: Line) => room.GetState === '1' && room.UseState !== '2'

function paidRoom(body: Body) {
  const { order, line: room } = ownLine(body, body.orderDetailId)
  if (!isStay(order)) refuse('该订单不是酒店订单')
  // Only status "1" passes, and not once `oi_OutStatus` is "2".
  if (order.oi_OrderStatus !== '1' || order.oi_OutStatus === '2') refuse('订单未支付或已失效')
  return { order, room }
}

function roomToEnter(body: Body) {
  const { order, room } = paidRoom(body)
  if (typeof body.Longitude !== 'string' || typeof body.Latitude !== 'string') refuse('位置信息有误')
  if (room.GetState !== '0') refuse('该房间已办理入住')
  // Days are compared as text without their time. Both the arrival day and the leaving day are
  // accepted.
  if (day() < room.UseDate!.slice(0, 10)) refuse('未到入住日期，暂不能办理入住')
  if (day() > room.UseDateTo!.slice(0, 10)) refuse('已过离店日期，无法办理入住')
  return { order, room }
}

function occupiedRoom(body: Body) {
  const found = paidRoom(body)
  // Tells a guest who has left from one who has not yet come.
  return isOccupied(found.room) ? found : refuse(found.room.GetState === '1' ? '该房间已退房' : '该房间尚未入住')
}

route('main/HotelApi/JudgeDirectByUser', ({ body }) => {
  const { room } = roomToEnter(body)
  // Whatever is held before the camera from now on reads as this guest's card.
  if (room.Name && room.CertNo) Object.assign(papers.front, { 姓名: room.Name, 公民身份号码: room.CertNo })
  return ok()
})

route('main/HotelApi/BookBusiness', ({ body }) => {
  // All checks come before the first change, so a refused check-in leaves room and order as they
  // were.
  const { order, room } = roomToEnter(body)
  if (!body.CertNo || !body.UserName || !body.Telephone) refuse('入住人信息不完整')
  const { cert_image_front, cert_image_back } = userOf(body).profile
  // Pictures already on the user's profile are accepted as they are; any other address, or a
  // missing one, goes through `uploaded`.
  for (const address of [body.CertFront, body.CertBack, body.Photo])
    if (!address || ![cert_image_front, cert_image_back].includes(address)) uploaded(address)
  // The certificate may be on any line of the order, not just this room's. Upper case lets a
  // number ending in x match one ending in X.
  if (!order.OrderDetailList.some(({ CertNo }) => CertNo?.toUpperCase() === body.CertNo.toUpperCase()))
    refuse('证件与入住人不符')
  // Written as a negated `>=` so that a missing or unreadable value, which becomes NaN, is
  // refused; `< 80` would be false for NaN and let it through.
  if (!(Number(body.Similarity) >= LEAST_SIMILARITY)) refuse('人脸与证件照片不符，请重新拍摄')

  Object.assign(room, { GetState: '1', Name: body.UserName, CertNo: body.CertNo, Telephone: body.Telephone })
  room.GetTime = dateTime()
  // A room number already given is kept. Otherwise it follows the line's position: the second line
  // gets 8302.
  room.RoomId ||= String(8301 + order.OrderDetailList.indexOf(room))
  Object.assign(order, { oi_OutStatus: '1', oi_useState: '1' })
  return ok(null, '入住成功')
})

route('main/HotelApi/KeepOnLive', ({ body }) => {
  const { order, room } = occupiedRoom(body)
  const leaving = body.dtLeaveDatetime
  if (!/^\d{4}-\d\d-\d\d$/.test(leaving)) refuse('离店日期有误')
  // Dates in this format sort as text. The new day must be later than the room's present one.
  if (leaving <= room.UseDateTo!.slice(0, 10)) refuse('续住日期须晚于当前离店日期')
  // Counted from today, not from the present leaving date.
  if (leaving > day(28)) refuse('续住不能超过28天，请联系前台')

  room.UseDateTo = leaving
  // The order's leaving date only moves later, so extending one room does not shorten the stay of
  // another that leaves after it.
  if ((order.pre_leave_date ?? '') <= leaving) order.pre_leave_date = `${leaving} 12:00:00`
  return ok(null, '续住成功')
})

route('main/HotelApi/UserCallService', ({ body }) => {
  const { room } = occupiedRoom(body)
  // Blank content trims to an empty string and is refused.
  serviceCalls.push({ room: room.RoomId!, content: body.Content?.trim() || refuse('请输入呼叫内容') })
  return ok()
})

route('main/HotelApi/ApplayBackRoom', ({ body }) => {
  const { order, room } = occupiedRoom(body)
  room.UseState = '2'
  // The order counts as left only when all its rooms are; until then the others stay occupied.
  if (order.OrderDetailList.every((line) => line.UseState === '2')) order.oi_useState = '2'
  return ok(null, '退房成功')
})

// Like the platform, it takes no token.
route('main/Home/GetLockInfoByPhone', ({ body }) => {
  if (!body.telephone) refuse('请输入手机号')
  // Matches the phone given at check-in, so a room drops out of the answer once its guest has
  // left.
  const isTheirs = (room: Line) => isOccupied(room) && room.Telephone === body.telephone
  const rooms = orders
    .filter(isStay)
    .flatMap((order) => order.OrderDetailList.filter(isTheirs).map((room: Line) => withLock(order, room)))
  return paged(rooms, body)
})

/**
 * Derives the lock's parameters from the last four digits of the room number, padded with zeros:
 * 8302 gives "83" and "02", so `Param5` ends in 83:02 and `Param6` is "A5 01 83 02 5A". The
 * padding guarantees two pairs, even for a room without a number.
 */
function lockOf({ Id, RoomId = '' }: Line) {
  const bytes = RoomId.replace(/\D/g, '').padStart(4, '0').slice(-4).match(/../g)!
  return { Id, RoomId, Param5: `c4:7c:8d:6a:${bytes.join(':')}`, Param6: `A5 01 ${bytes.join(' ')} 5A` }
}

export const occupiedLocks = () =>
  orders.filter(isStay).flatMap((order) => order.OrderDetailList.filter(isOccupied).map(lockOf))

function withLock(order: Order, room: Line) {
  const { Id, TypeId, TypeName, RoomId, Name } = room
  // The room's own guest is left out by name, because the room itself is put first in `Persons`
  // and would appear twice.
  const others = order.TourPersonList?.filter((guest) => guest.Name !== Name) ?? []
  return {
    Id,
    RoomTypeId: TypeId,
    RoomTypeName: TypeName,
    HotelName: order.tradeInfo?.sm_ai_CompanyName,
    LiveInState: 1,
    RoomInfoDes: { Id: RoomId, LockId: Id, RoomId, lockInfo: lockOf(room) },
    Persons: [room, ...others].map((guest) => ({
      UserName: guest.Name,
      Phone: guest.Telephone,
    })),
  }
}
