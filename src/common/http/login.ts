import { Constant } from '../constant/Constant'
import { getBool, getString } from '../constant/SpStorage'
import { UserInfo } from '../model/UserInfo'
import { whileOpen } from '../navigation/flow'
import { readSecret } from '../phone/secrets'
import { getObject } from './BaseHttpRep'
import { request, type Request } from './request'

type Manner = Pick<Request<UserInfo>, 'loading' | 'toast'>

export const Login = (userID: string, password: string, manner?: Manner) =>
  request({ path: 'UserInfo/Login', body: { userID, password }, ...manner, read: getObject(UserInfo) })

export const LoginWechat = (unionId: string, manner?: Manner) =>
  request({
    path: 'UserInfo/Login',
    body: { unionId, NickName: '', HeadImage: '', do_type: '4' },
    ...manner,
    read: getObject(UserInfo),
  })

export const storedAccount = () => `${getString('unionid')}/${getString('userName')}`

let repeating = 0

/** Meanwhile the news of a login elsewhere is most likely that of this phone's own. */
export const isRepeatingLogin = () => repeating > 0

/** Sends the stored login once more, if there is one. A login or logout that the user makes meanwhile stands. */
export async function repeatLogin(manner?: Manner) {
  const [before, account] = [Constant.userInfo, storedAccount()]
  repeating++
  try {
    const user = await logInAsStored(manner)
    if (user && Constant.userInfo === before && storedAccount() === account) Constant.userInfo = user
  } finally {
    repeating--
  }
}

async function logInAsStored(manner?: Manner) {
  const [unionId, userName] = [getString('unionid'), getString('userName')]
  if (unionId) return LoginWechat(unionId, manner)
  // A login by SMS code cannot be repeated.
  const password = userName && !getBool('smsLogin') ? await whileOpen(readSecret('password')) : ''
  return password ? Login(userName, password, manner) : undefined
}
