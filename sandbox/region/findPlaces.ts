import { refuse, type Body } from '../kit/route'
import { cities } from './areas'
import { hotels, metresBetween, scenicSpots, type Place } from './places'

const PINNED = [2003, 3001]

/** A place with its city's name taken out of its address, as the services keep it. */
export function withCity(place: Place) {
  const city = cities.find(({ id }) => id === place.cityId)!.name
  return { ...place, city, address: place.address.replace(city, '') }
}

/** The scenic spot or hotel that a guide is about. */
export const listingOf = (id: unknown) =>
  [...scenicSpots, ...hotels].find((place) => String(place.id) === String(id)) ?? refuse('商家不存在或已下架')

const around = <P extends Place>(listing: Place, places: P[]) =>
  places
    .filter(({ id, cityId }) => cityId === listing.cityId && id !== listing.id)
    .sort((a, b) => metresBetween(listing, a) - metresBetween(listing, b))

/**
 * The places whose name holds the keyword: pinned ones first, then the nearest.
 * With `connectAgentId`, those around that listing, from the nearest to it.
 */
export function findPlaces(places: Place[], keyword: unknown, { latitude, longitude, connectAgentId }: Body) {
  const user = Number(latitude) && Number(longitude) && { latitude: Number(latitude), longitude: Number(longitude) }
  const found = places
    .filter(({ name }) => name.includes(String(keyword ?? '').trim()))
    .map((place) => ({
      ...withCity(place),
      distance: user ? metresBetween(user, place) : undefined,
      SortNo: PINNED.includes(place.id) ? 1 : undefined,
    }))
    .sort((a, b) => (b.SortNo ?? 0) - (a.SortNo ?? 0) || (a.distance ?? 0) - (b.distance ?? 0))
  return connectAgentId ? around(listingOf(connectAgentId), found) : found
}
