import { randomUUID } from 'node:crypto'
import { refuse } from '../kit/route'
import { newId, state } from '../kit/state'
import { debit, RESTAURANT, wallets } from './books'

/** Behind a dynamic code: a holder's has `ManagerId` and `TempPassWord`, a merchant's bill its `price` in fen. */
interface TempOrder {
  TempOrderId: string
  ManagerId?: string
  TempPassWord?: string
  price?: number
  /** Fen, once it has been paid. */
  PayAmount?: number
}

/** The newest first. */
export const tempOrders = state(() => [] as TempOrder[])

export function issue(terms: { ManagerId: string } | { price: number }): TempOrder {
  tempOrders.unshift({ TempOrderId: newId(), TempPassWord: randomUUID().slice(0, 8), ...terms })
  return tempOrders[0]!
}

export function unpaidOrder(id: string) {
  const order = tempOrders.find(({ TempOrderId }) => TempOrderId === id) ?? refuse('二维码已失效')
  return order.PayAmount === undefined ? order : refuse('该订单已支付')
}

/** A merchant's till reads a holder's dynamic code. */
export function payShownCode(id: string, fen: number) {
  const order = unpaidOrder(id)
  const wallet = wallets.find(({ ManagerId }) => ManagerId === order.ManagerId) ?? refuse('钱包不存在')
  debit(wallet, RESTAURANT.Id, fen)
  order.PayAmount = fen
}

const FRONT_END = 'https://pay.cuiling.example/Ridgeway_web/#/'
const PAYEE = `DesOrganId=${RESTAURANT.Id}&OrganIdName=${encodeURIComponent(RESTAURANT.Name)}`

export const fixedPaymentCode = (ManagerId: string) => `${FRONT_END}FixedPaymentCodePayment?ManagerId=${ManagerId}`

export function dynamicPaymentCode(ManagerId: string) {
  const { TempPassWord, TempOrderId } = issue({ ManagerId })
  return `${FRONT_END}EnterpriseRedEnvelopePayment?TempPassWord=${TempPassWord}&ManagerId=${ManagerId}&TempOrderId=${TempOrderId}`
}

/** The restaurant's sticker, and a bill of it. */
export const STICKER = `${FRONT_END}EnterpriseRedEnvelopeCodeScanningPayment?${PAYEE}`

export const billCode = (price: number) =>
  `${FRONT_END}ScanDynamicCollectionCode?TempOrderId=${issue({ price }).TempOrderId}&price=${price / 100}&${PAYEE}`
