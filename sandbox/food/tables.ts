/*
 * Works out which restaurant tables can be booked over the coming days. A table is free unless a
 * fixed pattern gives it to other guests or an order holds it. Holds live in `heldTables`, where
 * an order's number points to a key of store, day, meal and table; releasing the order deletes its
 * entry.
 */
import { sellOnce } from '../kit/merchant'
import { isFreeFor, onRelease, orders } from '../kit/orders'
import type { Order } from '../kit/Order'
import { state } from '../kit/state'
import { day } from '../kit/time'
import { picture } from '../pictures'

const DAYS = 5

/** Until midnight, so that there is one to book today at any hour. */
export const meals = state(() => [
  { Id: 1, TypeName: '午餐', StartTime: '11:00', EndTime: '14:00' },
  { Id: 2, TypeName: '晚餐', StartTime: '17:00', EndTime: '24:00' },
  { Id: 3, TypeName: '夜宵', StartTime: '21:30', EndTime: '23:59' },
])

/**
 * Area 11 gets the tables 110 to 113, named A1 to A4. The last digit is the table's position,
 * which `floorsAt` reads back, so an area has room for ten.
 */
const anArea = (Id: number, Name: string, letter: string, seats: number[], Images: string[] = []) => ({
  Id,
  Name,
  Images,
  tables: seats.map((SeatNumber, index) => ({ Id: Id * 10 + index, TableNumber: `${letter}${index + 1}`, SeatNumber })),
})

const FLOORS = [
  {
    Id: 1,
    Name: '一楼',
    areas: [anArea(11, '大厅靠窗区', 'A', [2, 4, 4, 6], [picture('city', 11)]), anArea(12, '大厅中区', 'B', [4, 6, 8])],
  },
  { Id: 2, Name: '二楼', areas: [anArea(21, '观景包间', 'V', [10, 12, 16], [picture('lake', 21)])] },
]

/** The tables that orders hold, by the order's number at the food service. */
export const heldTables = state((): Record<string, string> => ({}))
/**
 * Writer and reader must both build keys here, or a held table would still look free. Joining
 * turns the parts into text, so a store id of 7 or '7' gives the same key.
 */
export const keyOf = (storeId: unknown, date: string, mealId: number, tableId: unknown) =>
  [storeId, date, mealId, tableId].join('/')

onRelease.push(({ out_order_id = '' }) => delete heldTables[out_order_id])

const tableOf = ({ out_order_id = '' }: Order) => heldTables[out_order_id]

// Two orders clash when they hold the same key. The first test keeps orders without a table from
// matching each other, as both would be undefined.
sellOnce((paid, other) => tableOf(paid) && tableOf(paid) === tableOf(other))

/** Other guests have a different quarter of the tables at each time. */
function floorsAt(storeId: unknown, days: number, mealId: number, buyer?: string) {
  // Orders that count as free for this buyer do not block their tables, so the buyer can pick the
  // same one again.
  const ownTries = orders.filter((order) => isFreeFor(buyer, order)).map(({ out_order_id }) => out_order_id)
  const held = Object.keys(heldTables).flatMap((number) => (ownTries.includes(number) ? [] : heldTables[number]))
  const isFree = ({ Id }: { Id: number }) =>
    ((Id % 10) + days + mealId) % 4 > 0 && !held.includes(keyOf(storeId, day(days), mealId, Id))
  return FLOORS.map(({ areas, ...floor }) => ({
    ...floor,
    dataArray: areas.map(({ tables, ...area }) => {
      const dataArray = tables.filter(isFree)
      // `Number` is the count of free seats, not of tables.
      return { ...area, Number: dataArray.reduce((sum, { SeatNumber }) => sum + SeatNumber, 0), dataArray }
    }),
  }))
}

/** The late meal is served every other day. */
export const bookableDates = (storeId: unknown, buyer?: string) =>
  Array.from({ length: DAYS }, (_, days) => ({
    u: day(days),
    dataArray: meals.slice(0, days % 2 ? 3 : 2).map((meal) => ({
      ...meal,
      dataArray: floorsAt(storeId, days, meal.Id, buyer),
    })),
  }))
