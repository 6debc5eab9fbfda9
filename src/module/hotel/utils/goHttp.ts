/*
 * Asks the hotel service for listings, the details of one hotel, its rooms for a stay and the free
 * rooms of one room type. Each request names a read that turns the reply into a model. Nothing is
 * remembered between calls, so the caller passes the page or the stay every time.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { blank, coordinates, operator, token } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { format } from '@/common/utils/dates'
import type { Json } from '@/common/utils/json'
import { HotelInfo } from '../model/HotelInfo'
import { HotelListing } from '../model/HotelListing'
import { RoomAll } from '../model/RoomAll'
import { RoomInfos } from '../model/RoomInfos'
import type { Stay } from '../model/Stay'

export const PAGE_SIZE = 10

/**
 * The one path for both listings: getHotelList and searchHotels differ only in the body they send.
 */
const search = (body: Json) => request({ path: 'HotelWebPage/Search', body, read: getList(HotelListing, 'dataArray') })

/** Hotels, or with the type "1" homestays. */
export const getHotelList = (page: number, keyword: string, HotelType: string) =>
  search({
    ...blank('ht_it_ID', 'ht_tt_ID', 'ht_hd_ID', 'ht_rh_ID'),
    ht_ht_HotelName: keyword,
    ...blank('ht_ht_HotelAddress', 'ht_ht_Stars', 'sm_af_AreaID', 'ht_ht_CityId', 'ht_ht_ProviceId'),
    ...blank('inDate', 'outDate', 'longitude', 'latitude'),
    ...coordinates(),
    sortType: '4',
    sortWay: '',
    HotelType,
    rows: PAGE_SIZE,
    page,
    token: token(),
  })

/** Both kinds together. */
export const searchHotels = (page: number, keyword: string) =>
  search({ token: token(), ht_ht_HotelName: keyword, connectAgentId: '', rows: PAGE_SIZE, page, ...coordinates() })

/** None also for details without the hotel's main record: nothing could be booked from them. */
export async function getHotelDetails(id: string) {
  const info = await request({
    path: 'HotelWebPage/Detail',
    body: { ...operator(), ht_ht_hotelID: id, token: token() },
    read: ({ data }) => HotelInfo.read(data),
  })
  // Once hotelModel is there, && hands back the whole info, not just that record.
  return info?.hotelModel && info
}

/**
 * A refusal comes back as undefined, which useRooms replaces with an empty RoomInfos, so the two
 * cases stay apart here.
 */
export const getRoomList = (hotelId: string, { checkIn, checkOut }: Stay) =>
  request({
    path: 'HotelWebPage/SearchHotelRoom',
    body: {
      token: token(),
      ...operator(),
      hotelId,
      inDate: format(checkIn),
      outDate: format(checkOut),
      ...blank('ht_rpp_BedType', 'ht_rpp_BreakfastType', 'ht_rpp_WafiType', 'ht_rpp_CancelType'),
    },
    read: ({ data }) => RoomInfos.read(data),
  })

/**
 * Takes the same stay as getRoomList, but sends it as dtFrom and dtTo and asks about one room type
 * instead of the whole hotel.
 */
export const GetRoomTypeDateFreeRoom = (roomTypeId: string | undefined, { checkIn, checkOut }: Stay) =>
  request({
    path: 'HotelApi/GetRoomTypeDateFreeRoom',
    body: { token: token(), roomTypeId, dtFrom: format(checkIn), dtTo: format(checkOut) },
    read: ({ data }) => RoomAll.read(data),
  })
