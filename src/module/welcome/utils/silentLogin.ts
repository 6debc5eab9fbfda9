import { Constant } from '@/common/constant/Constant'
import { getBool, getString } from '@/common/constant/SpStorage'
import { inBackground, whileOpen } from '@/common/navigation/flow'
import { readSecret } from '@/common/phone/secrets'
import { ignore } from '@/common/utils/async'

const storedAccount = () => `${getString('unionid')}/${getString('userName')}`

const RETRY_AFTER = 15_000

/**
 * Repeats the stored login. It may end long after the splash: a login or logout made meanwhile stands.
 * Who opens the app without a connection is logged in once there is one; this waits for the first try only.
 */
export async function silentLogin() {
  const account = storedAccount()
  const isWanted = () => !Constant.userInfo && storedAccount() === account

  async function attempt() {
    try {
      const user = await logIn()
      if (user && isWanted()) Constant.userInfo = user
    } catch (error) {
      setTimeout(() => isWanted() && inBackground(attempt).catch(ignore), RETRY_AFTER)
      throw error
    }
  }
  await attempt()
}

async function logIn() {
  const [unionId, userName] = [getString('unionid'), getString('userName')]
  const password = userName && !getBool('smsLogin') ? await whileOpen(readSecret('password')) : ''
  if (!unionId && !password) return undefined
  const { Login, LoginWechat } = await whileOpen(import('@/module/my'))
  return unionId ? LoginWechat(unionId) : Login(userName, password, false)
}
