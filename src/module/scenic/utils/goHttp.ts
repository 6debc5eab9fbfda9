/*
 * Asks the service for a paged list of scenic spots, for single spots with their tickets, and for
 * the tags of a business. The requests about one spot share `aboutSpot`, which reads the reply
 * into a ScenicInfo and hands it to a picker.
 */
import type { BusinessKey } from '@/common/constant/businessTypes'
import { Constant } from '@/common/constant/Constant'
import { getList } from '@/common/http/BaseHttpRep'
import { token, tokens } from '@/common/http/fields'
import { request } from '@/common/http/request'
import { ImgTagInfo } from '../model/ImgTagInfo'
import { ScenicInfo } from '../model/ScenicInfo'
import { ScenicListing } from '../model/ScenicListing'

export const PAGE_SIZE = 10

export function getScenicList(page: number, keyword: string) {
  // Without a location both are undefined, and spreading a falsy value adds no fields. So the
  // coordinates go out as a pair or not at all.
  const { longitude, latitude } = Constant.myLocation ?? {}
  return request({
    path: 'TtWebPage/ListPage',
    body: {
      token: token(),
      tm_ts_Name: keyword,
      tm_ts_ThemeTypeID: '',
      tm_ts_CityID: '',
      page,
      rows: PAGE_SIZE,
      ...(longitude && latitude && { tm_ts_Longitude: longitude, tm_ts_Latitude: latitude }),
    },
    read: getList(ScenicListing),
  })
}

/**
 * `pick` may get no spot, which is why both ticket getters fall back to an empty list.
 */
const aboutSpot = <T>(path: string, id: string, pick: (scenic?: ScenicInfo) => T) =>
  request({ path, body: { tm_ts_ID: id, token: token() }, read: ({ data }) => pick(ScenicInfo.read(data)) })

export const getScenicDetailsNoTicket = (id: string) => aboutSpot('nopowerapi/ShowDetail', id, (scenic) => scenic)

export const getTickType = (id: string) =>
  aboutSpot('NopowerApi/TickType', id, (scenic) => scenic?.tm_TourSite_TicketTypeMX ?? [])

export const getTickTypeGroup = (id: string) =>
  aboutSpot('NopowerApi/TickTypeGroup', id, (scenic) => scenic?.TickTypeGroupList ?? [])

export const GetShowConfig = (SysType: BusinessKey) =>
  request({
    path: 'NopowerApi/GetShowConfig',
    body: { SysType, ...tokens() },
    toast: 'never',
    read: getList(ImgTagInfo),
  })
