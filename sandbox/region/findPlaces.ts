import type { Body } from '../kit/route'
import { cities } from './areas'
import { metresBetween, type Place } from './places'

const PINNED = [2003, 3001]

/** A place with its city's name taken out of its address, as the services keep it. */
export function withCity(place: Place) {
  const city = cities.find(({ id }) => id === place.cityId)!.name
  return { ...place, city, address: place.address.replace(city, '') }
}

/** The places whose name holds the keyword: pinned ones first, then the nearest. */
export function findPlaces(places: Place[], keyword: unknown, { latitude, longitude }: Body) {
  const user = Number(latitude) && Number(longitude) && { latitude: Number(latitude), longitude: Number(longitude) }
  return places
    .filter(({ name }) => name.includes(String(keyword ?? '').trim()))
    .map((place) => ({
      ...withCity(place),
      distance: user ? metresBetween(user, place) : undefined,
      SortNo: PINNED.includes(place.id) ? 1 : undefined,
    }))
    .sort((a, b) => (b.SortNo ?? 0) - (a.SortNo ?? 0) || (a.distance ?? 0) - (b.distance ?? 0))
}
