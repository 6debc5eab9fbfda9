import { Constant } from '@/common/constant/Constant'
import { getBool, getString } from '@/common/constant/SpStorage'
import { whileOpen } from '@/common/navigation/flow'
import { readSecret } from '@/common/phone/secrets'

const storedAccount = () => `${getString('unionid')}/${getString('userName')}`

/** Repeats the stored login. It may end long after the splash: a login or logout made meanwhile stands. */
export async function silentLogin() {
  const account = storedAccount()
  const user = await logIn()
  if (user && !Constant.userInfo && storedAccount() === account) Constant.userInfo = user
}

async function logIn() {
  const [unionId, userName] = [getString('unionid'), getString('userName')]
  const password = userName && !getBool('smsLogin') ? await whileOpen(readSecret('password')) : ''
  if (!unionId && !password) return undefined
  const { Login, LoginWechat } = await whileOpen(import('@/module/my'))
  return unionId ? LoginWechat(unionId) : Login(userName, password, false)
}
