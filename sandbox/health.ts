/*
 * Answers two health-check requests: one tells whether a place has a checkpoint device, the other
 * gives a person's colour. Both rest on one device address, so the CenterMac handed out by the
 * first is the only Mac the second accepts.
 */
import { ok, refuse, route } from './kit/route'
import { state } from './kit/state'
import { userOf } from './kit/users'
import { hotels, scenicSpots } from './region/places'

const CENTRE = '5C:0B:10:05:00:01'

/** By ID number. Everybody else is green. */
export const healthColours = state((): Record<string, string> => ({
  '510502199008120412': 'orange',
}))

route('main/HealthConfig/GetModel', ({ body }) => {
  userOf(body)
  if (!body.Id) refuse('商户不存在')
  // Ids are numbers here and text in the body, hence the String before the strict comparison.
  const hasCentre = [...hotels, ...scenicSpots].some(({ id }) => String(id) === body.Id)
  return ok({ Id: body.Id, CenterMac: hasCentre ? CENTRE : '' })
})

route('health/NoPowerApi/ValCode', ({ body }) => {
  if (body.Mac !== CENTRE) refuse('检测点不存在')
  if (!body.CertNo || !body.Name) refuse('请提供姓名和证件号码')
  if (!body.Location) refuse('请提供所在位置')
  return ok({ color: healthColours[body.CertNo] ?? 'green' })
})
