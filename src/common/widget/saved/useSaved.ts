import { computed, shallowRef } from 'vue'
import { outcomeOf } from '../../http/outcome'
import { usePagedList } from '../list/usePagedList'

interface Book<T> {
  key(row: T): string | undefined
  load(): Promise<T[] | undefined>
  /** Opens the form, without a row for a new one. Like `remove`, it answers true when something may have changed. */
  edit(row?: T): Promise<true | undefined>
  remove(row: T): Promise<true | undefined>
  onChange?(row?: T): void
}

export type Saved<T> = ReturnType<typeof useSaved<T>>

/** What a user has saved with the service, such as addresses. The list is fetched anew after every change. */
export function useSaved<T>({ key, load, edit, remove, onChange }: Book<T>) {
  const list = usePagedList(() => load(), { key, size: Infinity })
  const rowsBefore = shallowRef<T[]>()

  async function changed(row?: T) {
    onChange?.(row)
    rowsBefore.value = list.rows
    await list.reload()
    // Until a retry brings the truth, the old row must not be picked or edited.
    if (list.state !== 'ended') list.rows = list.rows.filter((other) => other !== row)
  }

  return {
    list,
    /** The rows are still those from before a change, and must not be picked or edited. */
    isOutdated: computed(() => list.rows === rowsBefore.value),
    edit: async (row?: T) => (await edit(row)) && changed(row),
    // Without a reply only the list knows.
    remove: async (row: T) => (await outcomeOf(remove(row))) !== 'refused' && changed(row),
  }
}
