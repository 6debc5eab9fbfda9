import { computed, shallowReactive, watch } from 'vue'
import type { Load } from '../list/useLoad'
import type { Category } from './categories'

export interface Line<T> {
  item: T
  count: number
}

export interface Basket<T> {
  /** What is counted, in the menu's order. */
  readonly lines: Line<T>[]
  countOf(item: T): number
  setCount(item: T, count: number): void
  clear(): void
}

/**
 * The counts on a menu, which outlast its reloads, unless it brings counts of its own. A row that reads its own is redrawn
 * for no other.
 */
export function useBasket<T extends { Id?: string }>(
  menu: Load<Category<T>[]>,
  countAtStart?: (item: T) => number | undefined,
): Basket<T> {
  const counts = shallowReactive(new Map<string | T, number>())
  const keyOf = (item: T) => item.Id ?? item
  const items = computed(() => ([] as T[]).concat(...(menu.value ?? []).map((category) => category.items)))

  const countOf = (item: T) => counts.get(keyOf(item)) ?? 0
  const setCount = (item: T, count: number) =>
    void (count > 0 ? counts.set(keyOf(item), count) : counts.delete(keyOf(item)))
  const clear = () => counts.clear()

  const lines = computed(() => {
    const counted = new Set(counts.keys())
    if (!counted.size) return []
    // What stands in two categories is one all the same.
    return items.value.filter((item) => counted.delete(keyOf(item))).map((item) => ({ item, count: countOf(item) }))
  })

  function startAfresh(served: T[]) {
    clear()
    for (const item of served) setCount(item, countAtStart?.(item) ?? 0)
  }
  if (countAtStart) watch(items, startAfresh, { immediate: true, flush: 'sync' })

  return {
    get lines() {
      return lines.value
    },
    countOf,
    setCount,
    clear,
  }
}

/** In fen, added up anew each time; none when a price is not known, which must never pass for free. */
export function totalOf<T>(lines: Line<T>[], priceOf: (item: T) => number | undefined) {
  const total = lines.reduce((sum, { item, count }) => sum + (priceOf(item) ?? NaN) * count, 0)
  return Number.isNaN(total) ? undefined : total
}
