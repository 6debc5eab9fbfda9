import { randomUUID } from 'node:crypto'
import { ok, refuse, route, type Body } from './kit/route'
import { userOf, users } from './kit/users'

function whoLogsIn({ do_type, unionId, userID, password }: Body) {
  if (do_type === '4') return users.find((user) => unionId && user.unionId === unionId) ?? refuse('该微信未绑定账号')
  const user = users.find(({ profile }) => profile.sm_ui_UserCode === userID)
  return user && password && user.password === password ? user : refuse('账号或密码错误')
}

route('main/UserInfo/Login', ({ body }) => {
  const user = whoLogsIn(body)
  user.token = randomUUID()
  return ok({ token: user.token, ...user.profile }, '登录成功')
})

route('main/UserLocus/Insert', ({ body }) => ok(userOf(body).profile.sm_ui_ID))

route('sos/CustomerFeedBack/Insert', ({ body }) => {
  userOf(body)
  return body.data?.sos_cfb_Content ? ok(null, '感谢您的反馈') : refuse('反馈内容不能为空')
})
