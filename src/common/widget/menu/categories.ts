import { present } from '../../utils/text'

export interface Category<T> {
  name: string
  items: T[]
}

/**
 * Sorts items under their categories in one pass. A category is listed once, and so is an item in it; one that names none
 * is left out.
 */
export function categorise<T extends { Id?: string }>(
  listed: { key?: string; name?: string }[],
  items: T[],
  keyOf: (item: T) => string | undefined,
): Category<T>[] {
  const categories = new Map<string | undefined, Category<T>>()
  for (const { key, name } of listed)
    if (key !== undefined && !categories.has(key)) categories.set(key, { name: present(name) ?? '其他', items: [] })
  const listedItems = new Set<string>()
  for (const item of items) {
    const place = `${keyOf(item)} ${item.Id}`
    if (item.Id && listedItems.has(place)) continue
    listedItems.add(place)
    categories.get(keyOf(item))?.items.push(item)
  }
  return [...categories.values()]
}
