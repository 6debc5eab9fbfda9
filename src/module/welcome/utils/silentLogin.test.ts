/*
 * Checks that a silent login does not override what the user did meanwhile, and that one without a
 * connection is made up for later. The exchange and the secret store are mocked, so the Login mock
 * decides each answer. Each test stores a login by hand and then empties Constant.userInfo, which
 * leaves a stored account with nobody logged in.
 */
import { Constant } from '@/common/constant/Constant'
import { NoReply } from '@/common/http/NoReply'
import { clearLoginInfo, saveLoginInfo } from '@/common/page/session'
import { expect, onTestFinished, test, vi } from 'vitest'
import { silentLogin } from './silentLogin'

/**
 * vi.mock is lifted above the imports, so the function it hands out has to be hoisted as well.
 */
const Login = vi.hoisted(() => vi.fn())
vi.mock('@/common/http/exchange', () => ({ exchange: Login }))
vi.mock('@/common/phone/secrets', () => ({ readSecret: async () => 'secret', saveSecret: async () => {} }))

const aUser = (token: string) => ({ resultcode: '200', data: { token } })
const logInByHand = () => saveLoginInfo({ token: 'by hand' }, '13800138000', 'secret')

test.each([
  ['nothing', () => {}, 'silent'],
  ['a login', logInByHand, 'by hand'],
  ['a login and a logout', () => [logInByHand(), clearLoginInfo()], undefined],
])('a silent login that answers after %s', async (_, meanwhile, token) => {
  logInByHand()
  Constant.userInfo = undefined
  // The user's act falls between the request and its answer, where a late answer could overwrite
  // it.
  Login.mockImplementation(async () => {
    meanwhile()
    return aUser('silent')
  })
  await silentLogin()
  // An undefined token makes the whole expression undefined, so that case expects no user.
  expect(Constant.userInfo).toEqual(token && { token })
})

const lost = () => Promise.reject(new NoReply())

async function startWithoutConnection() {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  logInByHand()
  Constant.userInfo = undefined
  Login.mockReset().mockImplementation(lost)
  await silentLogin()
}

test.each([
  ['', () => {}, 'late'],
  [' unless the user has logged out', clearLoginInfo, undefined],
])('a silent login without a connection is made up for%s', async (_, meanwhile, token) => {
  await startWithoutConnection()
  meanwhile()
  // Pauses double from 2 seconds, so tries fail at 2, 6 and 14 seconds; the next, at 30, falls
  // into the second wait.
  await vi.advanceTimersByTimeAsync(15_000)
  Login.mockResolvedValue(aUser('late'))
  await vi.advanceTimersByTimeAsync(30_000)
  expect(Constant.userInfo).toEqual(token && { token })
})

test('a silent login without a connection is tried ever more rarely, and at once when the network is back', async () => {
  await startWithoutConnection()
  await vi.advanceTimersByTimeAsync(60 * 60_000)
  // Eight pauses from 2 to 256 seconds make 510, and ten of 300 still fit into the hour: 18
  // repeats and the first try are 19.
  expect(Login.mock.calls.length).toBeLessThan(20)

  const tries = Login.mock.calls.length
  dispatchEvent(new Event('online'))
  await vi.advanceTimersByTimeAsync(0)
  expect(Login).toHaveBeenCalledTimes(tries + 1)
  // It was back, but not yet of use.
  Login.mockResolvedValue(aUser('late'))
  await vi.advanceTimersByTimeAsync(15_000)
  expect(Constant.userInfo).toEqual({ token: 'late' })
})
