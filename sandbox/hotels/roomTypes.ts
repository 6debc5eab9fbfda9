/*
 * Makes the room types of each hotel except BARE from two plans, one for hotels and one for
 * homestays, and finds them by hotel or by id. The plans are priced in yuan; typesOf turns their
 * rows into records in fen, which are kept in one list for both lookups.
 */
import { refuse } from '../kit/route'
import { state } from '../kit/state'
import { picture } from '../pictures'
import { hotels, type Place } from '../region/places'
import { BARE, isHomestay } from './houses'

/** Prices are fen. */
export interface RoomType {
  Id: number
  HotelId: number
  Name: string
  /**
   * An order for a type without a price is refused.
   */
  StardandPrice?: number
  OldPrice?: number
  FrontMoney?: number
  IsBookByRoom?: 1
  /** Only hourly rooms have one. */
  RuleId?: number
  Image: string
  /** Building, floor and door: 8203 is door 3 on the second floor of the main building. */
  numbers: number[]
}

/**
 * Amounts inside more are copied as they are, so they must be fen, unlike the yuan beside them.
 */
type Plan = [name: string, yuan: number, numbers: number[], more?: Partial<RoomType>]

/**
 * Numbers in a row: doors(8201, 8) gives 8201 to 8208.
 */
const doors = (first: number, count: number) => Array.from({ length: count }, (_, door) => first + door)

const CHOSEN_ONLINE = [...doors(8501, 4), ...doors(8601, 4), ...doors(8701, 2), ...doors(6101, 3)]

/**
 * 行政套房 has no room numbers, so it is listed but never has a vacancy.
 */
const HOTEL: Plan[] = [
  ['高级大床房', 288, doors(8201, 8), { OldPrice: 45800 }],
  ['豪华双床房', 328, doors(8301, 6)],
  ['观景大床房(可选房)', 398, CHOSEN_ONLINE, { IsBookByRoom: 1, FrontMoney: 10000 }],
  ['行政套房', 688, []],
  ['特惠单人间', 99, doors(8101, 3)],
  ['4小时钟点房', 88, doors(8401, 4), { RuleId: 4 }],
]

const HOMESTAY: Plan[] = [
  ['庭院大床房', 228, doors(6101, 3), { OldPrice: 36800 }],
  ['山景露台房(可选房)', 299.9, doors(6201, 3), { IsBookByRoom: 1 }],
  ['亲子阁楼', 368, [6301]],
]

function typesOf(place: Place): RoomType[] {
  // Varies prices between hotels by 0 to 40 yuan: 2003 adds 20, so its first type costs 30800 fen,
  // and 2006 starts again at 0.
  const surcharge = ((place.id - 2001) % 5) * 10
  return (isHomestay(place) ? HOMESTAY : HOTEL).map(([Name, yuan, numbers, more], index) => {
    // Hotel 2003 gets the type ids 20030, 20031 and so on, which stay unique while a plan has at
    // most ten rows.
    const Id = place.id * 10 + index
    const Image = [Id, Id + 500].map((seed) => picture('room', seed)).join(',')
    // Rounding is needed because 299.9 has no exact binary form; without a surcharge it must
    // become 29990 fen. The spread of more comes last, so it can replace any field before it.
    return { Id, HotelId: place.id, Name, StardandPrice: Math.round((yuan + surcharge) * 100), Image, numbers, ...more }
  })
}

const roomTypes = state(() => hotels.filter(({ id }) => id !== BARE).flatMap(typesOf))

export const roomTypesOf = (hotelId: number) => roomTypes.filter(({ HotelId }) => HotelId === hotelId)

/** One room type may be let at several hourly rates. */
export const roomTypeOf = (id: unknown, rule?: string) =>
  roomTypes.find(({ Id, RuleId }) => String(Id) === id && (!rule || String(RuleId) === rule)) ?? refuse('该房型已下架')
