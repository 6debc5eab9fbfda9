import { day } from '../kit/time'
import { companies } from './places'

// An id begins with that of what it belongs to: company-compound-building-house-bill.

interface Entry {
  Id: string
  Name: string
}

const under = (above: string, names: string[]): Entry[] =>
  names.map((Name, index) => ({ Id: `${above}-${index + 1}`, Name }))
const numberOf = (id: string) => Number(id.split('-').at(-1))

export const isPartOf = (id: unknown, above: unknown) => String(id).startsWith(`${above}-`)

/** The last company manages nothing yet. */
export const villagesOf = (companyId: string) =>
  under(
    companyId,
    companies.slice(0, -1).some(({ id }) => String(id) === companyId) ? ['翠岭花园', '江畔人家', '云栖里（在建）'] : [],
  )

const BUILDINGS = [['1栋', '2栋', '3栋', '配套用房'], ['A座', 'B座', '青年公寓'], []]

export const buildingsOf = (villageId: string) => under(villageId, BUILDINGS[numberOf(villageId) - 1] ?? [])

/** 配套用房 has no houses, and 青年公寓 has 10,000. */
export function housesOf(buildingId: string) {
  const count = buildingId.endsWith('-1-4') ? 0 : buildingId.endsWith('-2-3') ? 10_000 : 48
  const nameOf = (index: number) =>
    `${Math.floor(index / 100) + 1}单元${Math.floor((index % 100) / 4) + 1}0${(index % 4) + 1}`
  return under(
    buildingId,
    Array.from({ length: count }, (_, index) => nameOf(index)),
  )
}

/** Of every four houses the first owes two bills, the second one, the third nothing, and the fourth one of 0 yuan. */
export function billsOf(HouseId: string) {
  const size = Number(HouseId.split('-')[2])
  const feesOf = (monthsAgo: number) => ({
    物业管理费: 14_400 + size * 1800,
    公摊水电费: 2050 + monthsAgo * 315,
    垃圾清运费: 800,
  })
  const owed =
    [[feesOf(0), feesOf(1)], [feesOf(0)], [], [{ '物业管理费（已减免）': 0 }]][(numberOf(HouseId) - 1) % 4] ?? []
  return owed.map((fees, index) => {
    const orderdetailList = Object.entries<number>(fees).map(([FeeTypeName, Price]) => ({ FeeTypeName, Price }))
    return {
      Id: `${HouseId}-${index + 1}`,
      HouseId,
      Price: orderdetailList.reduce((sum, { Price }) => sum + Price, 0),
      CreateTime: `${day(-3 - index * 30)} 08:00:00`,
      Status: 0,
      StatusName: '未支付',
      orderdetailList,
    }
  })
}
