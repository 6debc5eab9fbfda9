const restorers: (() => void)[] = []

/** A list or object of the sandbox that `reset` puts back to its start. */
export function state<T extends object>(start: () => T): T {
  const value = start()
  restorers.push(() => {
    if (Array.isArray(value)) value.length = 0
    else for (const key of Object.keys(value)) Reflect.deleteProperty(value, key)
    Object.assign(value, start())
  })
  return value
}

export const reset = () => restorers.forEach((restore) => restore())

let lastId = 100_000

export const newId = () => String(++lastId)
