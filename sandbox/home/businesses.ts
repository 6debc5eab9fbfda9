/*
 * Brings five kinds of business into one list of rows with the same fields, built once on loading,
 * and hands out those of a city. SysType holds a KIND number, by which callers tell the kinds
 * apart.
 */
import { farmShops, hotels, restaurants, scenicSpots, tours, type Place } from '../region/places'

export const KIND = { food: 1, hotel: 2, tour: 3, scenic: 4, farm: 8 }

/**
 * The fields that places and adapted tours have in common, so both can pass through listed.
 */
type Listing = Pick<Place, 'id' | 'name' | 'cityId' | 'county' | 'pictures'>

const listed = (SysType: number, places: Listing[]) =>
  places.map(({ id, name, cityId, county, pictures }) => ({
    Id: id,
    Name: name,
    SysType,
    ImageUrl: pictures.join(','),
    cityId,
    county,
  }))

/** All tours start in the centre of 泸州. */
const toursAsPlaces = tours.map((tour) => ({ ...tour, name: tour.title, cityId: 272, county: '江阳区' }))

const all = [
  ...listed(KIND.scenic, scenicSpots),
  ...listed(KIND.food, restaurants),
  ...listed(KIND.hotel, hotels),
  ...listed(KIND.farm, farmShops),
  ...listed(KIND.tour, toursAsPlaces),
]

export const businessesIn = (cityId: number) => all.filter((business) => business.cityId === cityId)
