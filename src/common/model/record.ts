import { isObject, type Json } from '../utils/json'
import { toNumber } from '../utils/numbers'

/** How one key of a record is read from JSON and written back. */
export interface Field<T> {
  read(json: unknown): T
  /** Only nested parts have it: they are written only when present. */
  write?(value: NonNullable<T>): unknown
  /** The JSON key, where it differs from the field's name. */
  key?: string
}

export interface Model<T> extends Field<T | undefined> {
  fromJson(json: Json): T
  /** Empty for anything but a list. */
  fromJsonList(json: unknown): T[]
  toJson(value: T): Json
}

export type RecordOf<M> = M extends { fromJson(json: Json): infer T } ? T : never

export type Table = Record<string, Field<unknown>>
type ValueOf<F> = F extends { read(json: unknown): infer T } ? T : never
type Optional<T extends Table> = { [K in keyof T]: undefined extends ValueOf<T[K]> ? K : never }[keyof T]
type Flat<T> = { [K in keyof T]: T[K] } & {}
export type Values<T extends Table> = Flat<
  { [K in Optional<T>]?: ValueOf<T[K]> } & { [K in Exclude<keyof T, Optional<T>>]: ValueOf<T[K]> }
>

/** Text, or none when the key is absent or the service wrote "null" for it. */
export const text: Field<string | undefined> = {
  read: (json) => (json === undefined || json === 'null' || typeof json === 'object' ? undefined : String(json)),
}

/** Text, "null" when the key is absent; show, count or send it through `present`. */
export const plainText: Field<string> = { read: (json) => text.read(json) ?? 'null' }

export const integer: Field<number | undefined> = {
  read(json) {
    const value = toNumber(text.read(json))
    return value === undefined ? undefined : Math.trunc(value)
  },
}

/** A list of texts or records; none when the key is absent. */
export const list = <T>(item: Field<T | undefined>): Field<T[] | undefined> => ({
  read: (json) => (Array.isArray(json) ? json.map(item.read).filter((value) => value !== undefined) : undefined),
  write: (values) => values.map((value) => item.write?.(value!) ?? value),
})

/** A list that is empty when the key is absent. */
export function listOrEmpty<T>(item: Field<T | undefined>): Field<T[]> {
  const { read, write } = list(item)
  return { read: (json) => read(json) ?? [], write }
}

export const keyed = <T>(key: string, field: Field<T>): Field<T> => ({ ...field, key })

const many =
  <T>(field: Field<T>) =>
  <K extends string>(...names: K[]) =>
    Object.fromEntries(names.map((name) => [name, field])) as Record<K, Field<T>>

/** Many keys that are all text or none, in order: `...texts('Id', 'Name')`. */
export const texts = many(text)

export const plainTexts = many(plainText)

/** Declares a record by the table of its keys. A record can itself be a field of another. */
export function record<T extends Table>(table: T, complete?: (value: Values<T>) => void): Model<Values<T>> {
  const fields = Object.entries(table).map(([name, { key = name, read, write }]) => ({ name, key, read, write }))

  // Copies of one object share its shape, which keeps a list of thousands quick and small.
  const blank = Object.fromEntries(fields.map(({ name }) => [name, undefined]))

  function fromJson(json: Json) {
    const value: Json = { ...blank }
    for (const { name, key, read } of fields) {
      const found = read(json[key])
      if (found !== undefined) value[name] = found
    }
    complete?.(value as Values<T>)
    return value as Values<T>
  }

  function toJson(value: Json) {
    const json: Json = {}
    for (const { name, key, write } of fields) {
      if (!write) json[key] = value[name] ?? null
      else if (value[name]) json[key] = write(value[name])
    }
    return json
  }

  return {
    fromJson,
    fromJsonList: (json) => (Array.isArray(json) ? json.filter(isObject).map(fromJson) : []),
    toJson,
    read: (json) => (isObject(json) ? fromJson(json) : undefined),
    write: toJson,
  }
}
