/*
 * Answers the login, registration, password and profile requests from the shared list of users,
 * whose entries it changes in place. A route finds its user by phone number or, through `userOf`,
 * by the request body, and `refuse` ends the request at the first broken rule, so nothing after it
 * runs. Login issues a fresh token and a password change clears it.
 */
import { randomUUID } from 'node:crypto'
import { ok, refuse, route, type Body } from './kit/route'
import { checkCode, sendCode, spendCode } from './kit/sms'
import { aUser, userOf, users } from './kit/users'

const userWith = (phone: string) => users.find(({ profile }) => profile.sm_ui_UserCode === phone)

const registered = (phone: string) => userWith(phone) ?? refuse('该手机号尚未注册')

/**
 * Returns the password itself, so that a caller checks and assigns in one expression. A missing
 * one counts as too short.
 */
const allowed = (password = '') => (/^.{6,20}$/.test(password) ? password : refuse('密码长度应为6至20位'))

function whoLogsIn({ do_type, unionId, userID, password, phone, validateNo }: Body) {
  // Without `unionId &&`, a request that lacks one would match the first user who has none either.
  if (do_type === '4') return users.find((user) => unionId && user.unionId === unionId) ?? refuse('该微信未绑定账号')
  if (do_type === '1') {
    const user = registered(phone)
    // Comes after the lookup, so an unregistered number is refused before its code is touched.
    spendCode(phone, validateNo)
    return user
  }
  const user = userWith(userID)
  return user && password && user.password === password ? user : refuse('账号或密码错误')
}

route('main/UserInfo/Login', ({ body }) => {
  const user = whoLogsIn(body)
  user.token = randomUUID()
  return ok({ token: user.token, ...user.profile }, '登录成功')
})

route('main/UserInfo/SendMessage', ({ body }) => {
  sendCode(body.phone)
  return ok(null, '验证码已发送')
})

// The code stays good for the login that follows.
route('main/UserInfo/RegByCode', ({ body: { phone, validateNo } }) => {
  checkCode(phone, validateNo)
  if (userWith(phone)) refuse('该手机号已注册')
  users.push(aUser(phone))
  return ok(null, '注册成功')
})

route('main/UserInfo/ForgetPassword', ({ body }) => {
  const user = registered(body.phone)
  // Checked before the code is spent: a password of 5 characters leaves the code good for another
  // try.
  const password = allowed(body.password)
  spendCode(body.phone, body.validateNo)
  user.password = password
  return ok(null, '密码设置成功')
})

route('main/UserInfo/UpdatePassword', ({ body }) => {
  const user = userOf(body)
  if (userWith(body.userCode) !== user) refuse('账号不正确')
  // A user without a password is refused here; otherwise leaving out `oldPassword` would count as
  // a match.
  if (!user.password || body.oldPassword !== user.password) refuse('原密码错误')
  user.password = allowed(body.newPassword)
  user.token = ''
  return ok(null, '密码修改成功，请重新登录')
})

route('main/UserInfo/SetPayPassword', ({ body }) => {
  const user = userOf(body)
  // Expects 32 lowercase hex digits, the form of an MD5 digest, so six plain digits are refused.
  if (!/^[\da-f]{32}$/.test(body.pwd_one)) refuse('支付密码格式不正确')
  if (body.pwd_one !== body.pwd_two) refuse('两次输入的密码不一致')
  user.payPassword = body.pwd_one
  return ok(null, '支付密码设置成功')
})

route('main/UserInfo/Update', ({ body }) => {
  const { profile } = userOf(body)
  const { sm_ui_ID, sm_ui_HeadImage, sm_ui_Name, sm_ui_Sex } = body.data ?? {}
  if (sm_ui_ID !== profile.sm_ui_ID) refuse('只能修改本人的资料')
  if (!sm_ui_Name?.trim()) refuse('昵称不能为空')
  if (!['0', '1'].includes(sm_ui_Sex)) refuse('性别不正确')
  // Copies just these three fields; whatever else `data` holds is ignored.
  Object.assign(profile, { sm_ui_HeadImage, sm_ui_Name, sm_ui_Sex })
  return ok(null, '修改成功，请重新登录')
})

route('main/ApplyCancelInfo/Insert', ({ body }) => {
  users.splice(users.indexOf(userOf(body)), 1)
  return ok()
})

route('main/UserLocus/Insert', ({ body }) => ok(userOf(body).profile.sm_ui_ID))

route('sos/CustomerFeedBack/Insert', ({ body }) => {
  // Called for its refusal alone; the user is not needed.
  userOf(body)
  return body.data?.sos_cfb_Content ? ok(null, '感谢您的反馈') : refuse('反馈内容不能为空')
})
