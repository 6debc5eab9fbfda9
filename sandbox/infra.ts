/*
 * Checks a reported location without using it further; a zero coordinate is refused like a missing
 * one.
 */
import { ok, refuse, route } from './kit/route'
import { userOf } from './kit/users'

route('infra/Nopowerapi/UploadUserLocation', ({ body }) => {
  if (body.UserId) userOf(body)
  return Number(body.Lng) && Number(body.Lat) ? ok() : refuse('经纬度不能为空')
})
