import { Constant } from '@/common/constant/Constant'
import { clearLoginInfo, saveLoginInfo } from '@/common/page/session'
import { expect, test, vi } from 'vitest'
import { silentLogin } from './silentLogin'

const Login = vi.hoisted(() => vi.fn())
vi.mock('@/module/my', () => ({ Login, LoginWechat: vi.fn() }))
vi.mock('@/common/phone/secrets', () => ({ readSecret: async () => 'secret', saveSecret: async () => {} }))

const logInByHand = () => saveLoginInfo({ token: 'by hand' }, '13800138000', 'secret')

test.each([
  ['nothing', () => {}, 'silent'],
  ['a login', logInByHand, 'by hand'],
  ['a login and a logout', () => [logInByHand(), clearLoginInfo()], undefined],
])('a silent login that answers after %s', async (_, meanwhile, token) => {
  logInByHand()
  Constant.userInfo = undefined
  Login.mockImplementation(async () => {
    meanwhile()
    return { token: 'silent' }
  })
  await silentLogin()
  expect(Constant.userInfo).toEqual(token && { token })
})
