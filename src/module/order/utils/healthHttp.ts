/*
 * Makes the two requests behind a health code check. The merchant's configuration has to come
 * first, because its `CenterMac` is what the second request sends as `Mac`, along with a person
 * and a place, to get a colour.
 */
import { tokens } from '@/common/http/fields'
import { request } from '@/common/http/request'
import type { TourPersonList, TradeInfo_ } from '@/common/model/OrderInfo'
import { HealthColor, HealthInfo } from '../model/health'

export const getHealthConfig = (merchantId?: string) =>
  request({
    path: 'HealthConfig/GetModel',
    body: { Id: merchantId, ...tokens() },
    loading: '',
    read: ({ data }) => HealthInfo.read(data),
  })

/**
 * Without a place the request still goes out, with `Street` empty and the other location fields
 * undefined.
 */
export const getHealthValCode = (Mac: string, person: TourPersonList & { UserId?: string }, place: TradeInfo_ = {}) =>
  request({
    service: 'health',
    path: 'NoPowerApi/ValCode',
    body: {
      Mac,
      CertNo: person.CertNo,
      Tel: person.Telephone,
      Name: person.Name,
      User_Id: person.UserId,
      Location: {
        Province: place.ProviceName,
        City: place.CityName,
        District: place.CountyName,
        Street: '',
        Address: place.sm_ai_Address,
        Latitude: place.Latitude,
        Longitude: place.Longitude,
      },
      ...tokens(),
    },
    read: ({ data }) => HealthColor.read(data),
  })
