import { decimalText, toNumber } from './numbers'

/** Money is whole fen: a number inside the app, a text on the wire. Yuan exist only as text. */
type Fen = string | number | undefined

/** Yuan as typed or as a coupon states them, exactly and cut to whole fen; none when it is no amount. */
export function yuanToFen(yuan = ''): number | undefined {
  const [, whole, fraction = ''] = /^(?=\.?\d)(\d*)(?:\.(\d*))?$/.exec(yuan.trim()) ?? []
  return whole === undefined ? undefined : Number(whole + fraction.padEnd(2, '0').slice(0, 2))
}

/** Yuan with exactly two decimals: 20.50. */
export function getDecimal2(fen: Fen): string {
  const amount = toNumber(fen) ?? 0
  // Fractions of a fen are cut, once the noise of doubles is rounded away.
  const whole = Math.trunc(Math.round(Math.abs(amount) * 10) / 10)
  return `${amount < 0 && whole ? '-' : ''}${Math.trunc(whole / 100)}.${String(whole % 100).padStart(2, '0')}`
}

/** Whole yuan without decimals, else with two: 12, 12.50. */
export const getDecimal3 = (fen: Fen) => getDecimal2(fen).replace(/\.00$/, '')

/** Yuan in the shortest form with a point: 12.0, 12.5; "" for an amount that is not known. */
export function yuanText(fen: Fen): string {
  const amount = toNumber(fen)
  return amount === undefined ? '' : decimalText(amount / 100)
}

/** Stands for an amount that is no number. */
export const UNKNOWN = '--'

/** An amount as the service wrote it, behind a sign unless it brings its own. */
export function signed(sign: '+' | '-', amount?: string) {
  if (!amount) return UNKNOWN
  return /^[-+]/.test(amount) ? amount : sign + amount
}
