/*
 * Handles merchant accounts: registration and login by code, applications for organisations, and
 * an organisation's applications for sales channels. Registration and login both end in admit,
 * which signs the account in; later requests find the account or the chosen organisation through
 * sessionOf. An application starts with AuditStatus 0, and audit makes it 1 for passed or 2 for
 * failed; organsOf takes only those with 1 as organisations.
 */
import { md5 } from './kit/md5'
import { later } from './kit/otherSide'
import { ok, paged, refuse, route, type Body } from './kit/route'
import { sessionOf, signIn } from './kit/saas'
import { sendCode, spendCode } from './kit/sms'
import { newId, state } from './kit/state'
import { dateTime } from './kit/time'
import { accounts, anAccount, anApplication, AUDITOR, type Application } from './merchants/accounts'

type Account = (typeof accounts)[number]

const DISTRIBUTORS = [1150, 1142, 283, 1143, 11]

/** The applications for sales channels. */
const channels = state(
  () => [] as { Id: string; OrganId: string; ManagerId: number; Status: number; CreateTime: string }[],
)

const named = (name: string) => accounts.find(({ UserName }) => UserName === name)
const accountOf = (body: Body) =>
  accounts.find(({ Id }) => Id === sessionOf(body).managerId) ?? refuse('商户账号不存在')
const organsOf = ({ applications }: Account) => applications.filter(({ AuditStatus }) => AuditStatus === 1)
const organOf = (body: Body) => sessionOf(body).organId ?? refuse('请先选择商户')
const channelsOf = (organId: string) => channels.filter(({ OrganId }) => OrganId === organId)

/** Passes an application, or fails it for a reason. */
export function audit(application: Application, FailureReason: string | null = null) {
  // An audit is final: an application that has passed or failed cannot be audited again.
  if (application.AuditStatus !== 0) refuse('该申请已审核')
  Object.assign(application, { AuditStatus: FailureReason ? 2 : 1, FailureReason, ManagerName: AUDITOR })
}

function admit(account: Account) {
  const { Id, UserName } = account
  // The test runs organsOf anew whenever it is called, so it also accepts an organisation that has
  // passed since the login.
  const Token = signIn(Id, (organId) => organsOf(account).some((organ) => organ.Id === organId))
  return ok({ Id, Token, UserName, NickName: UserName })
}

export function logInByCode({ UserName, YanZhengCode }: Body) {
  const account = named(UserName) ?? refuse('该手机号尚未注册')
  // The account is looked up first, so an unknown number is refused before the code is spent.
  spendCode(UserName, YanZhengCode)
  return admit(account)
}

route('saas/Api/SendRegisterCode', ({ body }) => {
  sendCode(body.Telephone)
  return ok(null, '验证码已发送')
})

route('saas/Api/ExistsUserName', ({ body }) => ok(named(body.UserName) ? '1' : '0'))

route('saas/Api/Registered', ({ body }) => {
  if (named(body.UserName)) refuse('该手机号已注册')
  // PassWord comes as an MD5 digest and RepeatPassWord as it was typed, so the second is hashed
  // before the two are compared.
  if (body.PassWord !== md5(String(body.RepeatPassWord))) refuse('两次密码不一致')
  spendCode(body.UserName, body.YanZhengCode)
  const account = anAccount(body.UserName)
  accounts.push(account)
  return admit(account)
})

route('saas/Api/GetManagerRelOrganize', ({ body }) =>
  ok(organsOf(accountOf(body)).map(({ Id, Name, DataType }) => ({ Id, Name, SysType: DataType }))),
)

route('saas/Api/ApplyOrganize', ({ body }) => {
  const { UserName, applications } = accountOf(body)
  if (!body.Name?.trim()) refuse('商户名称不能为空')
  const application = anApplication(UserName, body.Name, Number(body.SysType))
  applications.unshift(application)
  later(() => audit(application))
  return ok(null, '申请已提交，请等待审核')
})

route('saas/ApplyHistory/GetPageData', ({ body }) => paged(accountOf(body).applications, body))

route('saas/Api/GetAllDistributor', ({ body }) => ok(channelsOf(organOf(body))))

route('saas/Api/ApplyDistributor', ({ body }) => {
  const OrganId = organOf(body)
  const ManagerId = DISTRIBUTORS.find((id) => String(id) === body.ManagerId) ?? refuse('渠道不存在')
  // An organisation may apply once for a channel, whatever the status of its first application.
  if (channelsOf(OrganId).some((it) => it.ManagerId === ManagerId)) refuse('已申请过该渠道，请勿重复申请')
  const channel = { Id: newId(), OrganId, ManagerId, Status: 0, CreateTime: dateTime() }
  channels.push(channel)
  // channel is the object that was pushed, so the list shows the new status.
  later(() => (channel.Status = 1))
  return ok(null, '申请已提交，请等待审核')
})
