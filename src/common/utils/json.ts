export type Json = Record<string, unknown>

export const isObject = (value: unknown): value is Json =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const STRING_OR_NUMBER = /"[^"\\]*(?:\\.[^"\\]*)*"|-?(?:0|[1-9]\d*)(?:\.\d+)?(?:[eE][+-]?\d+)?/g
/** Finds every number that a double might change. Most replies have none, and are spared the slow way. */
const DELICATE_NUMBER = /(?:^|[:,[])\s*(?:-0|-?(?:0\.0{6}|[\d.]{16}|\d+\.\d*0(?!\d)|[\d.]+[eE]))/

/** A number that a double would change (a long id, 12.0) comes out as the text of its digits. None for broken JSON. */
export function decodeJson(text: string): unknown {
  const keepDigits = (token: string) => (token[0] === '"' || String(Number(token)) === token ? token : `"${token}"`)
  try {
    return JSON.parse(DELICATE_NUMBER.test(text) ? text.replace(STRING_OR_NUMBER, keepDigits) : text)
  } catch {
    return undefined
  }
}

/** A key without a value travels as null: the services expect every key to be there. */
export const encodeJson = (value: unknown) => JSON.stringify(value, (_, part: unknown) => part ?? null)
