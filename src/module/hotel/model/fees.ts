/*
 * Prices a hotel booking in fen and lays the result out as lines for an amount list. feesOf works
 * out the amounts and feeLines turns them into texts. Both count one room for each guest and take
 * the nights from nightsOf, so the lines add up to the total.
 */
import { addDays, format } from '@/common/utils/dates'
import { yuanText } from '@/common/utils/money'
import { getDouble, toNumber } from '@/common/utils/numbers'
import type { AmountLine } from '@/common/widget/pay/amounts'
import type { Booking } from './Booking'
import { isBookByRoom } from './RoomInfos'
import { nightsOf } from './Stay'

type Priced = Pick<Booking, 'roomType' | 'isHourRoom' | 'stay' | 'guests'>

/** In fen. Without a price that can be read there is no amount: 0 would have the order settled unpaid. */
export function feesOf({ roomType, stay, guests }: Priced) {
  const price = toNumber(roomType.StardandPrice)
  const frontMoney = isBookByRoom(roomType) ? Math.max(0, getDouble(roomType.FrontMoney)) : 0
  // roomMoney and total stay undefined here, and feeLines then shows "￥-" for the room.
  if (price === undefined || price < 0) return { frontMoney }
  // Two guests at 10000 fen for three nights make 60000; the front money is added once, not per
  // room or night.
  const roomMoney = guests.length * price * nightsOf(stay)
  return { frontMoney, price, roomMoney, total: roomMoney + frontMoney }
}

const yuan = (fen?: number) => `￥${yuanText(fen) || '-'}`

/** What the total is made of, night by night. */
export function feeLines(booking: Priced): AmountLine[] {
  const { frontMoney, price, roomMoney } = feesOf(booking)
  const [count, nights] = [booking.guests.length, nightsOf(booking.stay)]
  // One entry more than there are nights: with two nights from the 1st, the 1st and 2nd carry the
  // price and the 3rd, the day of leaving, carries 0.
  const days = Array.from({ length: nights + 1 }, (_, day) => ({
    name: format(addDays(booking.stay.checkIn, day)),
    amount: `${count}x${yuan(day < nights ? price : 0)}`,
    minor: true,
  }))
  return [
    ...(frontMoney > 0 ? [{ name: '预存费', amount: yuan(frontMoney) }] : []),
    { name: '房费', amount: `${nights}晚${count}间 ${yuan(roomMoney)}` },
    ...(booking.isHourRoom ? [{ name: booking.roomType.Name ?? '', minor: true }] : days),
  ]
}
