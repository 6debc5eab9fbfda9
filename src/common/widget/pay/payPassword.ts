export const PAY_PASSWORD_LENGTH = 6

export const isFull = (entry: string) => entry.length === PAY_PASSWORD_LENGTH

/** A full entry stays as it is. */
export const withDigit = (entry: string, digit: string) => (isFull(entry) ? entry : entry + digit)
