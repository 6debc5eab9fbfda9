import { shallowReactive, watch, type WatchSource } from 'vue'
import { useNewest } from './useLoad'

export interface PagedRows<T> {
  /** Replaced, never changed in place. */
  rows: T[]
  state: 'refreshing' | 'idle' | 'loadingMore' | 'ended' | 'failed'
  /** Counts the queries whose rows have been shown; a new one starts at the top. */
  edition: number
  /** Starts again at page 1. The old rows stay until the reply is there. */
  refresh(): Promise<void>
  /** Fetches every page shown so far anew, so that the list keeps its place. */
  reload(): Promise<void>
  loadMore(): Promise<void>
  retry(): Promise<void>
}

interface Options {
  /** A shorter page is the last. Without a size the first page is all there is. */
  size?: number
  /** A keyword or filter: when it changes, the list starts again. */
  query?: WatchSource
}

/** The rows of a list, page by page from 1. A page that is refused or missing leaves the rows as they are. */
export function usePagedList<T>(fetchPage: (page: number) => Promise<T[] | undefined>, options: Options = {}) {
  const run = useNewest()
  let pagesShown = 0
  let rowsAreOutdated = false
  let lastTry = () => fetchPages(1, 1)

  const list: PagedRows<T> = shallowReactive<PagedRows<T>>({
    rows: [],
    state: 'refreshing',
    edition: 0,
    refresh: () => fetchPages(1, 1),
    reload: () => fetchPages(1, rowsAreOutdated ? 1 : Math.max(1, pagesShown)),
    loadMore: async () => (list.state === 'idle' ? fetchPages(pagesShown + 1, pagesShown + 1) : undefined),
    retry: () => lastTry(),
  })

  function fetchPages(first: number, last: number): Promise<void> {
    lastTry = () => fetchPages(first, last)
    list.state = first === 1 ? 'refreshing' : 'loadingMore'
    const fetchAll = () => Promise.all(Array.from({ length: last - first + 1 }, (_, step) => fetchPage(first + step)))

    return run(fetchAll, (pages) => {
      if (rowsAreOutdated) Object.assign(list, { rows: [], edition: list.edition + 1 })
      rowsAreOutdated = false
      if (!pages?.every((page) => page !== undefined)) return void (list.state = 'failed')
      list.rows = (first === 1 ? [] : list.rows).concat(...pages)
      list.state = pages.at(-1)!.length < (options.size ?? Infinity) ? 'ended' : 'idle'
      pagesShown = last
    })
  }

  void list.refresh()
  if (options.query)
    watch(options.query, () => {
      rowsAreOutdated = true
      void list.refresh()
    })
  return list
}
