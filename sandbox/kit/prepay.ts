import { randomUUID } from 'node:crypto'
import { newId, state } from './state'

export interface Charge {
  name: string
  fen: number
  /** What the platform does when WeChat reports the money; it may refuse. */
  onPaid(): void
}

/** What waits to be paid in WeChat, by its prepay id. */
export const charges = state((): Record<string, Charge> => ({}))

/** Announces a charge to WeChat and answers the parameters with which the app pays it. */
export function prepay(charge: Charge) {
  const prepayid = `wx${newId()}`
  charges[prepayid] = charge
  return {
    appId: 'wxsandbox',
    partnerid: '1900000001',
    prepayid,
    nonceStr: randomUUID().replaceAll('-', ''),
    timeStamp: Math.floor(Date.now() / 1000),
    package: 'Sign=WXPay',
    paySign: 'SANDBOX',
    signType: 'MD5',
  }
}
