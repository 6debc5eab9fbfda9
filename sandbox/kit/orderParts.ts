import { cities } from '../region/areas'
import type { Place } from '../region/places'
import type { Draft, Line } from './Order'
import { newId } from './state'

/** One ticket, seat, room or fee of an order, not used yet. */
export const aLine = (TypeName: string, fen: number, differences: Partial<Line> = {}): Line => ({
  Id: newId(),
  TypeName,
  TypeCount: '1',
  Price: String(fen),
  GetState: '0',
  UseState: '0',
  ...differences,
})

/** The keys of an order that name its merchant. */
export function soldBy({ id, name, phone, address, cityId, county, latitude, longitude }: Place): Draft {
  return {
    oi_AgentInfoID: String(id),
    tradeInfo: {
      sm_ai_CompanyName: name,
      sm_ai_Telephone: phone,
      sm_ai_Address: address.slice(address.indexOf(county) + county.length),
      ProviceName: '四川省',
      CityName: cities.find((city) => city.id === cityId)?.name,
      CountyName: county,
      Latitude: String(latitude),
      Longitude: String(longitude),
    },
  }
}

/** The keys of an order that follow from its lines. */
export function madeOf(lines: Line[]): Draft {
  const total = (of: (line: Line) => number) => String(lines.reduce((sum, line) => sum + of(line), 0))
  return {
    OrderDetailList: lines,
    oi_Number: total((line) => Number(line.TypeCount)),
    oi_SellMoney: total((line) => Number(line.Price) * Number(line.TypeCount)),
  }
}
