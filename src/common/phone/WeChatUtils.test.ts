import { beforeEach, expect, test, vi } from 'vitest'
import { PayReq } from '../model/PayReq'
import { stack } from '../navigation/entries'
import { actFor, FlowEnded } from '../navigation/flow'
import { isBusy, showFirst } from '../navigation/stack'
import { shownToast } from '../utils/toast'
import { launchMiniProgram, pay, pay2 } from './WeChatUtils'

const phone = vi.hoisted(() => ({ isNative: true, installed: true, send: vi.fn(), initialize: vi.fn() }))
vi.mock('./platform', () => phone)
vi.mock('@capgo/capacitor-wechat', () => ({
  CapacitorWechat: {
    initialize: phone.initialize,
    isInstalled: async () => ({ installed: phone.installed }),
    sendPaymentRequest: phone.send,
    openMiniProgram: phone.send,
  },
}))
vi.hoisted(() => vi.stubEnv('VITE_WECHAT_STAND_IN', ''))

beforeEach(() => {
  Object.assign(phone, { isNative: true, installed: true })
  phone.send.mockReset().mockResolvedValue(undefined)
  showFirst({})
})

test('parameters reach WeChat however the service spells them', async () => {
  const json = { AppId: 'wx1', Partnerid: 19, prepayid: 'p', Prepayid: 'x', NonceStr: 'n', TimeStamp: 17, paySign: 's' }
  const same = { prepayId: 'p', nonceStr: 'n', timeStamp: '17', package: 'Sign=WXPay', sign: 's' }
  expect(await pay(PayReq.fromJson(json))).toBe(true)
  expect(phone.initialize).toHaveBeenLastCalledWith(expect.objectContaining({ appId: 'wx1' }))
  await pay2({ Package: 'p', NonceStr: 'n', TimeStamp: '17.0', PaySign: 's' })
  expect(phone.send.mock.calls).toEqual([[{ ...same, partnerId: '19' }], [{ ...same, partnerId: 'p' }]])
})

test.each([
  ['200', true],
  ['{"code":200}', true],
  ['{"code":"200"}', true],
  ['{"code":500}', false],
  ['[200]', false],
  [undefined, false],
])('the mini program answers %s: paid is %s', async (extMsg, paid) => {
  phone.send.mockResolvedValue({ extMsg })
  expect(await launchMiniProgram('pages/x')).toBe(paid)
})

test('a cancelled payment is not paid', async () => {
  phone.send.mockRejectedValue(new Error('User cancelled'))
  expect(await pay({})).toBe(false)
})

test.each([
  [{ installed: false }, '请先安装微信'],
  [{ isNative: false }, '请在手机App中使用微信功能'],
])('with %o the user is told', async (differences, text) => {
  Object.assign(phone, differences)
  expect(await pay({})).toBe(false)
  expect(shownToast.value?.text).toBe(text)
})

test('taps are dropped only while WeChat comes to the front, and an answer to a closed page is dropped', async () => {
  let answer!: () => void
  phone.send.mockReturnValue(new Promise<void>((resolve) => (answer = resolve)))
  const paying = actFor(stack[0]!.owner, () => pay({}))
  await vi.waitUntil(() => phone.send.mock.calls.length)
  expect(isBusy()).toBe(true)
  await vi.waitUntil(() => !isBusy(), 4000)
  showFirst({})
  answer()
  await expect(paying).rejects.toThrow(FlowEnded)
})
