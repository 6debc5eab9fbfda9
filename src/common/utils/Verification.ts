export const isChinaPhoneLegal = (text?: string) => /^1[3-9]\d{9}$/.test(text ?? '')

const CARD_ID = /^[1-9]\d{5}[1-9]\d{3}(0[1-9]|1[0-2])([0-2]\d|3[01])\d{3}[\dXx]$/
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** A resident ID number with the check character of GB 11643. */
export function isCardId(text = ''): boolean {
  if (!CARD_ID.test(text)) return false
  const sum = WEIGHTS.reduce((total, weight, index) => total + weight * Number(text[index]), 0)
  return '10X98765432'[sum % 11] === text[17]!.toUpperCase()
}
