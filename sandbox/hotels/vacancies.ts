/*
 * Counts nights, works out which rooms of a type are free for a stay, and groups room numbers by
 * building and floor. A room carries no state of its own: an order line with its RoomId is what
 * takes it, so freeNumbers and takeRoom both work through the shared orders. Once an order is
 * paid, the rule given to sellOnce makes unpaid orders for the same room and overlapping nights
 * lapse.
 */
import { aLine } from '../kit/orderParts'
import { sellOnce } from '../kit/merchant'
import type { Line } from '../kit/Order'
import { anOrder, orders, soldLines } from '../kit/orders'
import { refuse } from '../kit/route'
import { day } from '../kit/time'
import { picture } from '../pictures'
import type { RoomType } from './roomTypes'

export function nightsBetween(from: string, to: string) {
  const nights = (Date.parse(to) - Date.parse(from)) / 86_400_000
  // An unreadable date gives NaN, which fails the comparisons and is refused too. The check
  // against today compares texts, which works for dates written year first with leading zeros.
  return nights >= 1 && nights <= 28 && from >= day() ? nights : refuse('请选择有效的入住和离店日期')
}

/** Counted from the orders, so that whatever is cancelled, lapses, is refunded or checked out of is free again. */
export function freeNumbers({ Id, numbers }: RoomType, from: string, to: string, buyer?: string) {
  // The day of leaving does not count as taken: a stay from the 3rd to the 5th leaves the room
  // free for one that begins on the 5th.
  const taken = soldLines('2', buyer).filter(
    (line) => line.TypeId === String(Id) && line.UseState !== '2' && line.UseDate! < to && line.UseDateTo! > from,
  )
  return numbers.map(String).filter((number) => !taken.some(({ RoomId }) => RoomId === number))
}

/**
 * The first test keeps lines without a RoomId from matching each other as undefined. The overlap
 * follows the same rule as in freeNumbers.
 */
const isSameRoom = (one: Line, other: Line) =>
  one.RoomId &&
  one.RoomId === other.RoomId &&
  one.TypeId === other.TypeId &&
  one.UseDate! < other.UseDateTo! &&
  one.UseDateTo! > other.UseDate!

sellOnce((paid, { OrderDetailList }) =>
  paid.OrderDetailList.some((one) => OrderDetailList.some((other) => isSameRoom(one, other))),
)

/** Another guest books this room for the coming weeks. */
export function takeRoom({ Id, Name }: RoomType, number: number) {
  const room = aLine(Name, 0, { TypeId: String(Id), RoomId: String(number), UseDate: day(-1), UseDateTo: day(28) })
  orders.push(anOrder({ oi_UserInfoID: 'another guest', oi_OrderTypeID: '2', OrderDetailList: [room] }))
}

/**
 * All details are derived from the number, so a room looks the same on each request: 8204 has
 * Window 0 and Direction 3.
 */
const aRoom = (number: string) => ({
  Id: number,
  Name: number,
  Window: number.endsWith('4') ? 0 : 1,
  Direction: (Number(number) - 1) % 4,
  RoomImage: [number, `${number}b`].map((seed) => picture('room', seed)).join(','),
})

/**
 * Groups by the first digits, in the order in which they first appear.
 */
const groupsOf = (numbers: string[], digits: number) =>
  [...new Set(numbers.map((number) => number.slice(0, digits)))].map(
    (start) => [start, numbers.filter((number) => number.startsWith(start))] as const,
  )

/**
 * Relies on four-digit numbers: 8203 goes to building 8, then to floor 82, whose second digit
 * gives the name 2楼.
 */
export const byBuildingAndFloor = (numbers: string[]) =>
  groupsOf(numbers, 1).map(([building, inBuilding]) => ({
    Id: building,
    Name: building === '8' ? '主楼' : '别院',
    children: groupsOf(inBuilding, 2).map(([floor, onFloor]) => ({
      Id: floor,
      Name: `${floor[1]}楼`,
      children: onFloor.map(aRoom),
    })),
  }))
