import { Constant } from '@/common/constant/Constant'
import { NoReply } from '@/common/http/NoReply'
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

test.each([
  ['', () => {}, 'late'],
  [' unless the user has logged out', clearLoginInfo, undefined],
])('a silent login without a connection is made up for%s', async (_, meanwhile, token) => {
  vi.useFakeTimers()
  logInByHand()
  Constant.userInfo = undefined
  Login.mockRejectedValueOnce(new NoReply()).mockRejectedValueOnce(new NoReply())
  Login.mockResolvedValue({ token: 'late' })
  await expect(silentLogin()).rejects.toThrow(NoReply)
  meanwhile()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(Constant.userInfo).toEqual(token && { token })
})
