import type { PayReq } from '../model/PayReq'
import { text } from '../model/record'
import { ignore } from '../utils/async'
import { decodeJson, isObject } from '../utils/json'
import { getInt } from '../utils/numbers'
import { isNative } from './platform'
import { askWeChat, register } from './weChat/sdk'

// Every call that goes to WeChat may stay unanswered for good: never await one behind a dialog or in `oneAtATime`.

/** Only after the user's consent. Never fails. */
export async function init() {
  if (isNative) await register().catch(ignore)
}

/** Pays inside the app, and answers whether WeChat reports the payment as done. */
export async function pay(payReq: PayReq): Promise<boolean> {
  const payment = {
    partnerId: payReq.partnerid ?? '',
    prepayId: payReq.prepayid ?? '',
    nonceStr: payReq.nonceStr ?? '',
    timeStamp: String(getInt(payReq.timeStamp)),
    package: payReq.package || 'Sign=WXPay',
    sign: payReq.paySign ?? '',
  }
  return Boolean(await askWeChat('sendPaymentRequest', payment, payReq.appId))
}

type PayReq2 = Partial<Record<'AppId' | 'Package' | 'NonceStr' | 'TimeStamp' | 'PaySign', string>>

/** The same with the wallet service's parameters, whose `Package` stands for both ids. */
export async function pay2(payReq2: PayReq2 | undefined): Promise<boolean> {
  if (!payReq2) return false
  const { AppId: appId, Package: id, NonceStr: nonceStr, TimeStamp: timeStamp, PaySign: paySign } = payReq2
  return pay({ appId, partnerid: id, prepayid: id, nonceStr, timeStamp, paySign })
}

/** Opens the platform's mini program on a path, and answers whether it came back with the code 200. */
export async function launchMiniProgram(path: string): Promise<boolean> {
  const username = import.meta.env.VITE_WECHAT_MINI_PROGRAM
  const message = decodeJson((await askWeChat('openMiniProgram', { username, path, type: 0 }))?.extMsg ?? '')
  return text.read(isObject(message) ? message.code : message) === '200'
}
