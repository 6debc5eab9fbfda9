/*
 * Checks how unpaid orders hold scarce things, with one case each for a hotel room, a restaurant
 * table and a farm product. Each form goes through the same maker and `placeOrder` as a real
 * order, and the modules imported without names are there for their side effects.
 */
import { expect, test } from 'vitest'
import { products } from './farm/products'
import './farms'
import './hotelOrders'
import { makerOf, markPaid, placeOrder } from './kit/orders'
import type { Body } from './kit/route'
import { day } from './kit/time'
import { users, type User } from './kit/users'
import './restaurantOrders'

const [buyer, other] = users as [User, User]
const phone = '13800138000'
const scarce = products.find(({ ProductName }) => ProductName === '带绿荔枝')!

test.each<[string, Body]>([
  [
    'room',
    {
      SysType: '2',
      storeId: '2001',
      use_date: day(1),
      LeaveDate: day(2),
      connectTelephone: phone,
      RoomTypeArray: [{ RoomTypeId: '20012', RoomCount: 1, RoomArray: ['6101'] }],
      personInfo: [{ ts_ot_Name: '林小满', ts_ot_CertNo: '510502199208150828' }],
    },
  ],
  [
    'table',
    {
      SysType: '1',
      storeId: '3001',
      bookType: 1,
      use_date: day(),
      useTimeLevel: '1',
      connectName: '林小满',
      connectTelephone: phone,
      tableArray: ['111'],
      productInfoList: [],
    },
  ],
  [
    'last piece',
    {
      storeId: String(scarce.OrganId),
      productInfoList: [{ Id: String(scarce.Id), Number: 3, Name: scarce.ProductName }],
      expressData: { Name: '林小满', Telephone: phone, Address: '江阳中路18号' },
    },
  ],
])('a %s in an unpaid order is taken for others, and free for its buyer until one order is paid', (_, form) => {
  const book = (user: User) => placeOrder(user, makerOf(form)(form, user))
  // This order stays unpaid. It blocks the other user, yet the buyer can place the same one again
  // and pay for that.
  const first = book(buyer)
  expect(() => book(other)).toThrow(/占用|预订|库存不足/)
  markPaid(book(buyer))
  // Paying for the second attempt makes the first lapse, and from then on even the buyer is turned
  // away.
  expect(first.oi_OrderStatus).toBe('2')
  expect(() => book(buyer)).toThrow(/占用|预订|库存不足/)
})
