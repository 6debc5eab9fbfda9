import { present } from '../../utils/text'

export interface Category<T> {
  name: string
  items: T[]
}

/** Sorts items under their categories in one pass. A category is listed once; an item that names none is left out. */
export function categorise<T>(
  listed: { key?: string; name?: string }[],
  items: T[],
  keyOf: (item: T) => string | undefined,
): Category<T>[] {
  const categories = new Map<string | undefined, Category<T>>()
  for (const { key, name } of listed)
    if (key !== undefined && !categories.has(key)) categories.set(key, { name: present(name) ?? '其他', items: [] })
  for (const item of items) categories.get(keyOf(item))?.items.push(item)
  return [...categories.values()]
}
