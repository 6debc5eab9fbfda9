/*
 * Finds a coach station at one service, then reads its stops and runs at another and books seats
 * on a run. The station picked from the list gives LoginUser its OrganId, and a login is handed to
 * the stop list, the run search and the order. The Ids of two stops and a day select the runs, and
 * the chosen run's FlightPriceId goes into each ticket. The searches turn their replies into lists
 * of records, so callers never handle the raw data.
 */
import { Constant } from '@/common/constant/Constant'
import { getList } from '@/common/http/BaseHttpRep'
import { lngLat, token } from '@/common/http/fields'
import { createOrder } from '@/common/http/GoHttpUtils'
import { request } from '@/common/http/request'
import { sharedLogin, type FurtherLogin } from '@/common/http/sharedLogin'
import type { TheVisitorsInfo } from '@/module/contacts'
import { FlightInfo } from '../model/FlightInfo'
import { getCode } from '../model/getCode'
import { StaionSiteItem, StationInfo, UserStationInfo } from '../model/StationInfo'

export const PAGE_SIZE = 10

/**
 * Read anew for each request, so a change of user takes effect at once. It is empty while no user
 * is known.
 */
const openId = () => Constant.userInfo?.openId ?? ''

export const getStationList = (page: number, keyword: string) =>
  request({
    service: 'station',
    path: 'NoPowerApi/ShopSortList',
    body: {
      token: token(),
      KeyWord: keyword,
      Id: '',
      CountyId: '',
      ProviceId: '',
      CityId: '',
      PageIndex: page,
      PageSize: PAGE_SIZE,
      ...lngLat(),
    },
    read: getList(StationInfo),
  })

/** The login of the service account, good for one station. */
export const LoginUser = ({ OrganId }: StationInfo) =>
  sharedLogin(() =>
    request({
      service: 'saas',
      path: 'Api/LoginUser',
      body: {
        token: token(),
        openId: openId(),
        UserName: import.meta.env.VITE_STATION_USER,
        PassWord: import.meta.env.VITE_STATION_PASSWORD,
        OrganId,
        PlatformType: '0',
      },
      read: ({ data }) => UserStationInfo.read(data),
    }),
  )

export const GetSiteListSimple = (login: FurtherLogin) =>
  request({
    service: 'saas',
    path: 'Station/Api/GetSiteListSimple',
    body: { openId: openId(), token: token() },
    login,
    read: getList(StaionSiteItem),
  })

export const SearchFlight = (login: FurtherLogin, PostDate: string, from: StaionSiteItem, to: StaionSiteItem) =>
  request({
    service: 'saas',
    path: 'Station/Api/SearchFlight',
    body: { token: token(), openId: openId(), PostDate, StartSiteId: from.Id, DesSiteId: to.Id, Platform: 1 },
    login,
    read: getList(FlightInfo),
  })

interface Booking {
  station: StationInfo
  login: FurtherLogin
  run: FlightInfo
  name: string
  phone: string
  passengers: TheVisitorsInfo[]
}

/**
 * The shop is named by the station's own Id here, not by the OrganId that the login uses. The
 * first ten characters of PostDate keep the day and drop any time of day. Each passenger becomes
 * one ticket.
 */
export const UnifiedOrder2 = ({ station, login, run, name, phone, passengers }: Booking) =>
  createOrder(
    {
      openId: openId(),
      token: token(),
      SysType: '32',
      storeId: station.Id,
      user_discount_id: '',
      connectName: name,
      connectTelephone: phone,
      use_date: run.PostDate?.slice(0, 10),
      fromName: run.BeginName,
      reachName: run.DesSiteName,
      InfoArry: passengers.map((passenger) => ticketFor(passenger, run)),
    },
    { loading: '正在提交...', login },
  )

/**
 * Every ticket of an order carries the same FlightPriceId. A passenger whose list holds a passport
 * and then an ID card travels with the ID card, for getCode looks for type 0 first; one without
 * certificates gets empty strings, not an error.
 */
function ticketFor(passenger: TheVisitorsInfo, { FlightPriceId }: FlightInfo) {
  const { certNo: CardId, certTypeName: CardName, certType: CardType } = getCode(passenger)
  const seat = { FlightPriceId, IsHalf: 0, FreeCount: 0, SeatIndex: '0' }
  return { ...seat, Nation: '汉', CardId, CardName, CardType, Telephone: passenger.ui_uc_Phone }
}
