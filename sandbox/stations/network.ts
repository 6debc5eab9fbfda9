/*
 * Describes the stations, their stops and the timetable. Runs are not stored: `runsOf` works them
 * out from a station, two stops and a date, and `runOf` takes those parts from an id and works the
 * runs out again. The format of the id therefore ties the two together.
 */
import { dateTime } from '../kit/time'
import { picture } from '../pictures'
import type { Place } from '../region/places'

const STATIONS = [
  ['泸州客运中心站', '龙马潭区', '蜀泸大道三段1号', 28.9335, 105.4172],
  ['城西客运站', '江阳区', '酒城大道三段99号', 28.8812, 105.3914],
  ['城南客运站', '江阳区', '蓝安路三段8号', 28.8536, 105.4391],
  ['回龙湾汽车站', '龙马潭区', '回龙街20号', 28.9034, 105.4446],
  ['翠岭旅游集散中心', '江阳区', '方山镇云峰路2号', 28.8221, 105.3397],
  ['纳溪汽车站', '纳溪区', '云溪西路60号', 28.7729, 105.3641],
  ['泸县客运站', '泸县', '玉蟾大道310号', 29.1541, 105.3836],
  ['合江客运站', '合江县', '荔城大道18号', 28.8087, 105.8214],
  ['福宝汽车站', '合江县', '福宝镇新街5号', 28.7742, 106.0783],
  ['叙永客运站', '叙永县', '环城路72号', 28.1703, 105.4351],
  ['古蔺客运站', '古蔺县', '迎宾大道36号', 28.0418, 105.8197],
  ['二郎汽车站', '古蔺县', '二郎镇临河路30号', 28.1508, 106.1569],
] as const

export const stations = STATIONS.map(([name, county, street, latitude, longitude], index): Place => {
  // Ids follow the row order, 8001 for the first. A row added in the middle would shift later ids,
  // and with them phone numbers and organ ids.
  const id = 8001 + index
  const address = `泸州市${county}${street}`
  const pictures = [picture('coach', id)]
  return { id, name, cityId: 272, county, address, latitude, longitude, phone: `0830-555${id}`, pictures }
})

/**
 * Stop "1" is the station itself and "2" is the same for all, so stop ids alone do not tell
 * stations apart; run ids add the station's id.
 */
export const departureStops = (station: Place) => [
  { Id: '1', Name: station.name, JaneSpell: 'kyz', IsStartSite: 1 },
  { Id: '2', Name: '高铁站', JaneSpell: 'gtz', IsStartSite: 1 },
]

/** With the fare in fen. The shuttle to the scenic spot is free. */
const DESTINATIONS = [
  ['成都', 'cd', 9800],
  ['重庆', 'cq', 6550],
  ['宜宾', 'yb', 4550],
  ['自贡', 'zg', 4200],
  ['乐山', 'ls', 8600],
  ['内江', 'nj', 3800],
  ['赤水', 'cs', 2550],
  ['贵阳', 'gy', 13500],
  ['望江古镇', 'wjgz', 1510],
  ['青溪竹海', 'qxzh', 1800],
  ['翠岭云海', 'clyh', 0],
] as const

/**
 * Ids run from "101" in row order, clear of the departure stops "1" and "2".
 */
export const arrivalStops = DESTINATIONS.map(([Name, JaneSpell, fare], index) => ({
  Id: String(101 + index),
  Name,
  JaneSpell,
  IsStartSite: 0,
  fare,
}))

/**
 * Zero-padded, because `runsOf` compares times as text.
 */
const TIMES = ['07:00', '08:30', '10:00', '11:40', '13:20', '15:00', '16:30', '18:10', '20:00']

/** The runs of a day that have not left yet. An id names all that `runOf` needs to find its run again. */
export function runsOf(station: Place, fromId: unknown, toId: unknown, date: unknown) {
  const from = departureStops(station).find(({ Id }) => Id === fromId)
  const to = arrivalStops.find(({ Id }) => Id === toId)
  // An unknown or missing stop gives no runs instead of an error.
  if (!from || !to) return []
  // Day and time are compared as text with the present, so a past date gives an empty list and
  // today only the later runs.
  return TIMES.filter((time) => `${date} ${time}` > dateTime()).map((time) => ({
    FlightPriceId: [from.Id, to.Id, date, time, station.id].join('_'),
    PostDate: `${date}T00:00:00`,
    PostTime: `${time}:00`,
    BeginName: from.Name,
    DesSiteName: to.Name,
    Price: to.fare,
  }))
}

export function runOf(station: Place, id: unknown) {
  // Only the first three parts are needed to list the day's runs. Comparing the whole id then
  // checks time and station too: an id ending in 8002 is not found at station 8001, and neither is
  // a run that has left.
  const [from, to, date] = String(id).split('_')
  return runsOf(station, from, to, date).find((run) => run.FlightPriceId === id)
}
