import { ok, refuse, route } from './kit/route'
import { sessionOf, signIn } from './kit/saas'

route('saas/Api/ChangeOrganize', ({ body }) => {
  const { managerId, belongsTo } = sessionOf(body)
  if (!belongsTo(body.OrganId)) refuse('您不属于该机构')
  return ok(signIn(managerId, belongsTo, body.OrganId))
})
