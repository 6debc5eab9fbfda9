/*
 * Turns a place into the spot that the routes serve: `info` for the list, `details` for the detail
 * page, and the offer's tickets, groups and slots beside them. `aSpot` fills everything from the
 * place, `offerOf` and `describe`, while `bareSpot` leaves all but id and name empty.
 */
import { cities } from '../region/areas'
import type { Place } from '../region/places'
import { describe } from './descriptions'
import { offerOf, type Offer } from './offers'

/** 白鹭洲 has entered nothing but its name. */
export const BARE = 1015

/**
 * The position here becomes `SortNo`: 1001 gets 1 and 1003 gets 2. For any other id `indexOf`
 * gives -1, the sum is 0, and `SortNo` stays undefined.
 */
const PINNED = [1001, 1003]

export interface Spot extends Omit<Offer, 'WritePersonInfo'> {
  /** What the list shows. */
  info: {
    tm_ts_ID: number
    tm_ts_Name: string
    tm_ts_CityID?: number
    tm_ts_ProviceName?: string
    tm_ts_CityName?: string
    tm_ts_ContryName?: string
    tm_ts_Address?: string
    tm_ts_Phone?: string
    /**
     * Picture addresses joined by commas; the panorama page splits them again.
     */
    tm_ts_ShowImage?: string
    tm_ts_Latitude?: number
    tm_ts_Longitude?: number
    /**
     * In fen, the price of the first ticket: 8000 for spot 1001.
     */
    tm_ts_SuggestPrice?: number
    SortNo?: number
  }
  /** What the details add. */
  details: { WritePersonInfo?: number; VRUrl?: string; [key: string]: unknown }
}

export function aSpot(place: Place): Spot {
  // `WritePersonInfo` is taken out of the offer because it belongs in `details`; the rest is
  // spread at the top level.
  const { WritePersonInfo, ...offer } = offerOf(place.id)
  // The place's `cityId` must be in `cities`, or reading the name throws.
  const city = cities.find(({ id }) => id === place.cityId)!.name
  return {
    ...offer,
    info: {
      tm_ts_ID: place.id,
      tm_ts_Name: place.name,
      tm_ts_CityID: place.cityId,
      tm_ts_ProviceName: '四川省',
      tm_ts_CityName: city,
      tm_ts_ContryName: place.county,
      tm_ts_Address: place.address.replace(city + place.county, ''),
      tm_ts_Phone: place.phone,
      tm_ts_ShowImage: place.pictures.join(','),
      tm_ts_Latitude: place.latitude,
      tm_ts_Longitude: place.longitude,
      tm_ts_SuggestPrice: offer.tickets[0]?.SalesPrice,
      SortNo: PINNED.indexOf(place.id) + 1 || undefined,
    },
    details: {
      ...describe(place),
      WritePersonInfo,
      VRUrl: `/sandbox/panorama/${place.id}`,
    },
  }
}

export const bareSpot = ({ id, name }: Place): Spot => ({
  info: { tm_ts_ID: id, tm_ts_Name: name },
  details: {},
  tickets: [],
  groups: [],
  slots: [],
})
