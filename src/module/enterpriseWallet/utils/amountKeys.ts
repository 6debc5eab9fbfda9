/** The amount after a digit or the point: no second point, no third decimal, and no 00 in front. */
export function withKey(amount: string, key: string) {
  if (key === '.') return amount && !amount.includes('.') ? `${amount}.` : amount
  const isRefused = /\.\d\d/.test(amount) || (key === '0' && /^0\d*$/.test(amount))
  return isRefused ? amount : amount + key
}
