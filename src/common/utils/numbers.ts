/** The number that a text holds; none for "", "null" and whatever else is no number. */
export function toNumber(text?: string | number): number | undefined {
  if (typeof text === 'number') return Number.isFinite(text) ? text : undefined
  return /^\s*[-+]?(\d+\.?\d*|\.\d+)(e[-+]?\d+)?\s*$/i.test(text ?? '') ? Number(text) : undefined
}

export const getDouble = (text?: string) => toNumber(text) ?? 0

export const getInt = (text?: string) => Math.trunc(getDouble(text))

/** The shortest decimal text, with at least one digit after the point: 12.0, 19.99. */
export const decimalText = (value: number) => (Number.isInteger(value) ? value.toFixed(1) : String(value))

/** 850.0m, 2.35km; "" for a distance that is not known. */
export function getDistance(metres?: string): string {
  const value = toNumber(metres)
  if (value === undefined) return ''
  return value >= 1000
    ? `${decimalText(Math.round(value / 10) / 100)}km`
    : `${decimalText(Math.round(value * 100) / 100)}m`
}
