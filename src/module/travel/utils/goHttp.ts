/*
 * Leads from travel agencies to their tours, and from a tour to its cities, departures, free
 * places and order. Most calls go to the travel service, while the tour search and the order do
 * not name it. A tour's TradeId and Id identify it in the later queries; the city narrows the
 * departures, and the chosen departure's Id is needed for both the free places and the order.
 * Replies are read into records or lists before callers see them.
 */
import { getList } from '@/common/http/BaseHttpRep'
import { coordinates, lngLat, token, tokens, userId } from '@/common/http/fields'
import { createOrder } from '@/common/http/GoHttpUtils'
import { request } from '@/common/http/request'
import { addDays, format, today } from '@/common/utils/dates'
import { idCardNumber, type TheVisitorsInfo } from '@/module/contacts'
import { dayOf, FreeSeatInfo, isBookable, ProductPriceInfo } from '../model/departures'
import { citiesOf, OutCityInfo } from '../model/OutCityInfo'
import { TravelProductInfo2, TravelProductListInfo } from '../model/products'
import { TravelInfo } from '../model/TravelInfo'

export const PAGE_SIZE = 10
/**
 * Counted from today, so the range asked for runs from today to the same day plus 60.
 */
const DAYS_AHEAD = 60

/** A page of agencies, or the one with an `id`. */
export const getTravelList2 = ({ keyword = '', page = 1, id = '' }) =>
  request({
    service: 'travel',
    path: 'NoPowerApi/ShopSortList',
    body: { Id: id, KeyWord: keyword, PageIndex: page, PageSize: id ? 1 : PAGE_SIZE, ...lngLat(), ...tokens() },
    read: getList(TravelInfo),
  })

/** A page of an agency's tours, or the one with an `id`. */
export const getTravelProductList4 = (agencyId: string | undefined, { page = 1, id = '' }) =>
  request({
    service: 'travel',
    path: 'NoPowerApi/GetProductList',
    body: { ShopId: agencyId, Id: id, Title: '', PageIndex: page, PageSize: id ? 1 : PAGE_SIZE, ...tokens() },
    read: getList(TravelProductInfo2),
  })

export const getTravelProductList2 = (page: number, keyword: string) =>
  request({
    path: 'TourWebPage/SearchInfo',
    body: { token: token(), keycode: keyword, connectAgentId: '', rows: PAGE_SIZE, page, ...coordinates() },
    read: getList(TravelProductListInfo),
  })

/**
 * The four groups of the reply are joined into one list, in the order of their initials. A reply
 * that cannot be read gives an empty list.
 */
export const getOutCity = ({ TradeId, Id }: TravelProductInfo2) =>
  request({
    service: 'travel',
    path: 'NoPowerApi/GetLineCity',
    body: { ShopId: TradeId, goodId: Id },
    read: ({ data }) => citiesOf(OutCityInfo.read(data)),
  })

export const getProductPrice = ({ TradeId, Id }: TravelProductInfo2, cityId: string) =>
  request({
    service: 'travel',
    path: 'NoPowerApi/GetProductPrice',
    body: {
      token: token(),
      ShopId: TradeId,
      goodId: Id,
      cityId,
      BeginDate: format(today()),
      EndDate: format(addDays(today(), DAYS_AHEAD)),
    },
    // The range in the request is not relied on alone: departures with a past day or without a
    // proper date are dropped here, so the caller can offer each one that is left.
    read: (reply) => getList(ProductPriceInfo)(reply).filter(isBookable),
  })

export const getFreeSeat = ({ TradeId, Id }: TravelProductInfo2, departure: ProductPriceInfo) =>
  request({
    service: 'travel',
    path: 'NoPowerApi/GetFreeSeat',
    body: { token: token(), productPriceId: departure.Id, goodId: Id, ShopId: TradeId },
    // An unreadable reply becomes an empty record, so callers can take the members apart but must
    // expect each to be undefined.
    read: ({ data }) => FreeSeatInfo.read(data) ?? {},
  })

/**
 * The two head counts are sent as given and are not derived from the travellers. The departure
 * supplies both the day of use and the productPriceID, so the two cannot disagree.
 */
interface Booking {
  storeId: string
  priceInfo: ProductPriceInfo
  fullPerson: number
  childPerson: number
  name: string
  phone: string
  message: string
}

/**
 * Each traveller's number comes from idCardNumber, whatever other certificates are saved. An empty
 * message adds no Remark member at all, because spreading an empty string adds nothing.
 */
export const UnifiedOrder2 = (booking: Booking, travellers: TheVisitorsInfo[]) =>
  createOrder(
    {
      token: token(),
      SysType: '3',
      storeId: booking.storeId,
      connectName: booking.name,
      bookUserID: userId(),
      connectTelephone: booking.phone,
      use_date: dayOf(booking.priceInfo),
      user_discount_id: 0,
      fullPerson: booking.fullPerson,
      childPerson: booking.childPerson,
      productPriceID: booking.priceInfo.Id,
      card_type: '0',
      card_no: '',
      personInfo: travellers.map((traveller) => ({
        ts_ot_CertType: '1',
        ts_ot_Name: traveller.ui_uc_Name,
        ts_ot_CertNo: idCardNumber(traveller),
        ts_to_od_Phone: traveller.ui_uc_Phone,
        ts_ot_Sex: '',
      })),
      ...(booking.message && { Remark: booking.message }),
    },
    { loading: '正在提交...' },
  )
