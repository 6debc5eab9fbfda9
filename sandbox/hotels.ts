/*
 * Answers the hotel screens: search, details, room types with their vacancies and the free rooms
 * of one type. Hotels come from the list of places, rooms from the modules for room types and
 * vacancies. Both room requests pass their dates through nightsBetween first, so a bad stay is
 * refused before any room is counted.
 */
import { claimStateOf } from './claims'
import { descriptionOf, introductionOf } from './hotels/descriptions'
import { BARE, hotelOf, imagesOf, isHomestay } from './hotels/houses'
import { roomTypeOf, roomTypesOf } from './hotels/roomTypes'
import { byBuildingAndFloor, freeNumbers, nightsBetween } from './hotels/vacancies'
import { ok, paged, route } from './kit/route'
import { checkOperator, userIdOf } from './kit/users'
import { findPlaces, withCity } from './region/findPlaces'
import { hotels } from './region/places'

const named = ({ id, name, city }: ReturnType<typeof withCity>) => ({
  ht_ht_hotelID: id,
  ht_ht_HotelName: name,
  ht_ht_ProviceName: '四川省',
  ht_ht_CityName: city,
})

route('main/HotelWebPage/Search', ({ body }) => {
  // Without HotelType all hotels stay; '1' keeps the homestays, and any other value keeps the
  // rest.
  const ofType = hotels.filter(
    (hotel) => body.HotelType === undefined || isHomestay(hotel) === (body.HotelType === '1'),
  )
  // The recommended price is that of the first room type in the plan, not the lowest. BARE has no
  // types, images or distance, so those fields drop out of its JSON.
  const found = findPlaces(ofType, body.ht_ht_HotelName, body).map((hotel) => ({
    ...named(hotel),
    ht_ht_HotelAddress: hotel.address,
    ht_ht_ImageUrl: imagesOf(hotel),
    ht_ht_RecommendPrice: roomTypesOf(hotel.id)[0]?.StardandPrice,
    distance: hotel.id === BARE ? undefined : hotel.distance,
    SortNo: hotel.SortNo,
  }))
  // The rows belong under dataArray here, so only data is taken from what paged returns.
  return ok({ dataArray: paged(found, body).data })
})

route('main/HotelWebPage/Detail', ({ body }) => {
  checkOperator(body)
  const place = hotelOf(body.ht_ht_hotelID)
  const hotel = withCity(place)
  const known = { ...named(hotel), IsRenling: claimStateOf(hotel.id) }
  // Leaves before introductionOf and descriptionOf, which would write texts for this hotel as for
  // any other.
  if (hotel.id === BARE) return ok({ HotelModel: known })

  // The county has a field of its own, so it is cut from the address.
  const HotelModel = {
    ...known,
    ht_ht_ContryName: hotel.county,
    ht_ht_HotelAddress: hotel.address.replace(hotel.county, ''),
    ht_ht_Phone: hotel.phone,
    ht_ht_Latitude: hotel.latitude,
    ht_ht_Longitude: hotel.longitude,
    ht_ht_Details: introductionOf(place),
  }
  return ok({ HotelModel, HotelImage: imagesOf(place), ...descriptionOf(place) })
})

route('main/HotelWebPage/SearchHotelRoom', ({ body }) => {
  checkOperator(body)
  // Called for its refusal alone; the number of nights is not needed.
  nightsBetween(body.inDate, body.outDate)
  // Setting numbers to undefined keeps the room numbers out of the JSON, so only their count is
  // sent.
  const offered = roomTypesOf(hotelOf(body.hotelId).id).map((type) => ({
    ...type,
    numbers: undefined,
    FreeCount: freeNumbers(type, body.inDate, body.outDate, userIdOf(body)).length,
  }))
  // A type with a RuleId is let by the hour, so each type lands in exactly one of the two lists.
  return ok({
    roomTypeList: offered.filter(({ RuleId }) => !RuleId),
    hourRoomTypeList: offered.filter(({ RuleId }) => RuleId),
  })
})

route('main/HotelApi/GetRoomTypeDateFreeRoom', ({ body }) => {
  nightsBetween(body.dtFrom, body.dtTo)
  const free = freeNumbers(roomTypeOf(body.roomTypeId), body.dtFrom, body.dtTo, userIdOf(body))
  return ok({ roomDataList: byBuildingAndFloor(free) })
})
