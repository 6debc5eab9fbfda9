export type Json = Record<string, unknown>

export const isObject = (value: unknown): value is Json =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const STRING_OR_NUMBER = /"[^"\\]*(?:\\.[^"\\]*)*"|-?(?:0|[1-9]\d*)(?:\.\d+)?(?:[eE][+-]?\d+)?/g

/** A number that a double would change (a long id, 12.0) comes out as the text of its digits. None for broken JSON. */
export function decodeJson(text: string): unknown {
  const keepDigits = (token: string) => (token[0] === '"' || String(Number(token)) === token ? token : `"${token}"`)
  try {
    return JSON.parse(text.replace(STRING_OR_NUMBER, keepDigits))
  } catch {
    return undefined
  }
}

/** A key without a value travels as null: the services expect every key to be there. */
export const encodeJson = (value: unknown) => JSON.stringify(value, (_, part: unknown) => part ?? null)
