import { isObject, type Json } from '../utils/json'
import { record, type Model, type Table, type Values } from './record'

/**
 * A record for replies of thousands of rows, of which few are ever looked at: a key is read when it is asked for.
 * Its values cannot be changed, nor copied by spreading.
 */
export function lazyRecord<T extends Table>(table: T): Model<Readonly<Values<T>>> {
  class Row {
    constructor(readonly served: Json) {}
  }
  for (const [name, { key = name, read }] of Object.entries(table))
    Object.defineProperty(Row.prototype, name, {
      get(this: Row) {
        return read(this.served[key])
      },
    })

  const fromJson = (json: Json) => new Row(json) as unknown as Values<T>
  return {
    ...record(table),
    fromJson,
    fromJsonList: (json) => (Array.isArray(json) ? json.filter(isObject).map(fromJson) : []),
    read: (json) => (isObject(json) ? fromJson(json) : undefined),
  }
}
