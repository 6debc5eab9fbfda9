import { WALLET_ROUTES, walletCodeKind, type WalletCodeKind } from '@/common/model/walletRoutes'
import { yuanToFen } from '@/common/utils/money'

/** In the order in which they are written. */
const KEYS = {
  fixedPayment: ['ManagerId'],
  dynamicPayment: ['TempPassWord', 'ManagerId', 'TempOrderId'],
  fixedCollection: ['DesOrganId', 'OrganIdName'],
  dynamicCollection: ['TempOrderId', 'DesOrganId', 'price', 'OrganIdName'],
} as const

/** A customer shows a payment code, a merchant a collection code. It has the values of its kind; `price` is yuan. */
export type WalletCode = { kind: WalletCodeKind } & Partial<Record<(typeof KEYS)[WalletCodeKind][number], string>>

/** Its address under the web front end; none while it lacks a value. Values stand unescaped, as printed codes have them. */
export function writeWalletCode(code: WalletCode) {
  const pairs = KEYS[code.kind].map((key) => `${key}=${code[key]}`)
  return isWhole(code) ? `${WALLET_ROUTES[code.kind]}?${pairs.join('&')}` : undefined
}

/** None for a text with which nothing can be paid. */
export function readWalletCode(text: string) {
  const kind = walletCodeKind(text)
  if (!kind) return undefined
  const code: WalletCode = { kind }
  for (const key of KEYS[kind]) code[key] = new RegExp(`${key}=([^&]*)`).exec(text)?.[1]
  return isWhole(code) && (code.price === undefined || isPrice(code.price)) ? code : undefined
}

/** Some merchants' codes have the name percent-encoded. */
export function payeeOf({ OrganIdName = '' }: WalletCode) {
  try {
    return decodeURIComponent(OrganIdName)
  } catch {
    return OrganIdName
  }
}

/** Only the name may be empty: the money finds its way without it. */
const isWhole = (code: WalletCode) =>
  KEYS[code.kind].every((key) => code[key] || (key === 'OrganIdName' && code[key] === ''))

function isPrice(yuan: string) {
  const fen = yuanToFen(yuan)
  return /^\d*(\.\d{0,2})?$/.test(yuan) && Number.isSafeInteger(fen) && fen! > 0
}
