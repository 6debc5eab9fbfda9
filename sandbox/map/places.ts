/*
 * Gathers the places of several lists into one, each with its list's key as kind and its position
 * in metres; entries without a latitude are left out.
 */
import { carParks } from '../property/places'
import { farmShops, hotels, restaurants, scenicSpots } from '../region/places'
import { stations } from '../stations/network'
import { spotOf } from './ground'

const KINDS = {
  spot: scenicSpots,
  station: stations,
  hotel: hotels,
  food: restaurants,
  shop: farmShops,
  parking: carParks,
}

/** All that the map names, what matters most first. */
export const places = Object.entries(KINDS).flatMap(([kind, listed]) =>
  listed.filter(({ latitude }) => latitude).map((place) => ({ kind, name: place.name, ...spotOf(place) })),
)
