/*
 * Lets a client sign in by code when the body has `YanZhengCode` and at a station otherwise, and
 * moves a session to another organ that `belongsTo` accepts.
 */
import { ok, refuse, route } from './kit/route'
import { sessionOf, signIn } from './kit/saas'
import { logInByCode } from './merchants'
import { logInAtStation } from './stations'

route('saas/Api/LoginUser', ({ body }) => ('YanZhengCode' in body ? logInByCode(body) : logInAtStation(body)))

route('saas/Api/ChangeOrganize', ({ body }) => {
  const { managerId, belongsTo } = sessionOf(body)
  if (!belongsTo(body.OrganId)) refuse('您不属于该机构')
  return ok(signIn(managerId, belongsTo, body.OrganId))
})
