export interface Ticket {
  Id: number
  Name: string
  /** Fen. */
  SalesPrice?: number
  /** 1: visitors show their ID card. */
  CardType: number
  /** Above 0: booked for a time slot. */
  BookingDays: number
}

/** What a spot sells, and on which terms. */
export interface Offer {
  tickets: Ticket[]
  groups: { Id: number; Name: string; TickArry: string[] }[]
  slots: { Id: number; Name: string; BeginTime: string; EndTime: string }[]
  /** 1: every visitor is named. */
  WritePersonInfo: number
}

type Row = [name: string, fen: number, group?: string]

/** Until midnight, so that there is one to book today at any hour. */
const SLOTS = [
  { Id: 1, Name: '上午场', BeginTime: '08:00', EndTime: '12:00' },
  { Id: 2, Name: '下午场', BeginTime: '12:00', EndTime: '17:00' },
  { Id: 3, Name: '夜场', BeginTime: '18:00', EndTime: '24:00' },
]

const PRINTING = { OrderId: 0, DataType: 1, PrintModelId: 1, DayUseCount: 1, CanUseDay: 1, ChildrenNumber: 0 }

/** The tickets of spot 1001 are numbered 100101, 100102, … */
function offer(spotId: number, rows: Row[], { timed = false, named = false } = {}): Offer {
  const terms = { ...PRINTING, CardType: named ? 1 : 0, BookingDays: timed ? 7 : 0 }
  const tickets = rows.map(([Name, SalesPrice], index) => ({
    Id: spotId * 100 + index + 1,
    Name,
    SalesPrice,
    ...terms,
  }))
  const groups = [...new Set(rows.flatMap(([, , group]) => group ?? []))].map((Name, index) => ({
    Id: spotId * 10 + index,
    Name,
    TickArry: tickets.filter((_, place) => rows[place]![2] === Name).map(({ Id }) => String(Id)),
  }))
  return { tickets, groups, slots: timed ? structuredClone(SLOTS) : [], WritePersonInfo: named ? 1 : 0 }
}

const OWN_PRICES: Record<number, Row[]> = {
  1001: [
    ['成人票', 8000, '景区门票'],
    ['学生票', 4000, '景区门票'],
    ['儿童/老人优待票', 2050, '景区门票'],
    ['云海索道往返票', 6000, '索道观光车'],
    ['观光车票', 1500, '索道观光车'],
    ['门票+索道往返+观光车畅游套票（赠云顶茶室盖碗茶一份）', 13800, '优惠套票'],
  ],
  1002: [
    ['成人票', 1990],
    ['亲子票（1大1小）', 2990],
    ['市民免费预约票', 0],
  ],
}

function usualPrices(spotId: number): Row[] {
  const adult = 3000 + (spotId % 7) * 1000
  return [
    ['成人票', adult],
    ['学生票', adult / 2],
    ['家庭套票（2大1小）', adult * 2 + 800],
  ]
}

/** Of every four spots one has time slots and names its visitors (1001), one neither (1002), and two one of both. */
export const offerOf = (spotId: number) =>
  offer(spotId, OWN_PRICES[spotId] ?? usualPrices(spotId), { timed: spotId % 2 === 1, named: spotId % 4 < 2 })
