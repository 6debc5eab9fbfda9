import { shallowReactive, watch, type WatchSource } from 'vue'
import { onChange } from '../../http/changes'
import { useNewest, type Renewal } from './useLoad'

export interface PagedRows<T> {
  /** Replaced, never changed in place. */
  rows: T[]
  /** `refused` mostly says that there are none, where no rows are known. */
  state: 'refreshing' | 'idle' | 'loadingMore' | 'ended' | 'refused' | 'failed'
  /** The rows are those of the keyword before, or from before the user's newest entry. */
  isOutdated: boolean
  /** Counts the queries whose rows have been shown; a new one starts at the top. */
  edition: number
  keyOf(row: T): string | undefined
  /** Starts again at page 1. The old rows stay until the reply is there. */
  refresh(): Promise<void>
  /** For a new entry of the user's, which will stand at the top: rows without it don't outlast the reply. */
  refreshFromTop(): Promise<void>
  /** Fetches every page shown so far anew, so that the list keeps its place. */
  reload(): Promise<void>
  loadMore(): Promise<void>
  retry(): Promise<void>
}

/** What is known of a list; nothing before its first page has come. */
export const readRows = <T>({ rows, state }: PagedRows<T>) => (rows.length || state === 'ended' ? rows : undefined)

interface Options<T> extends Renewal {
  /** For a tab: what has got old while it was hidden is loaded anew once it is seen. */
  shown?: () => boolean
  /** What tells a row from all others. One that the service moves to the next page meanwhile shows once. */
  key: (row: T) => string | undefined
  /** Rows to a page: a shorter one is the last. `Infinity` for a list that comes whole. */
  size: number
  /** A filter: when it changes, its rows go at once and the list starts again. */
  query?: WatchSource
  /** A keyword that is being typed: likewise, but the rows stay until the reply, so that the list doesn't flicker. */
  search?: WatchSource
}

/** The rows of a list, page by page from 1. A page that is refused or missing leaves the rows as they are. */
export function usePagedList<T>(fetchPage: (page: number) => Promise<T[] | undefined>, options: Options<T>) {
  const run = useNewest(options.perishable && (() => list.reload()), options.shown)
  const keysShown = new Set<string>()
  let pagesShown = 0
  let lastTry = () => fetchPages(1, 1)

  const list: PagedRows<T> = shallowReactive<PagedRows<T>>({
    rows: [],
    state: 'refreshing',
    isOutdated: false,
    edition: 0,
    keyOf: options.key,
    refresh: () => fetchPages(1, 1),
    refreshFromTop() {
      list.isOutdated = true
      return list.refresh()
    },
    reload: () => fetchPages(1, list.isOutdated ? 1 : Math.max(1, pagesShown)),
    loadMore: async () => (list.state === 'idle' ? fetchPages(pagesShown + 1, pagesShown + 1) : undefined),
    retry: () => lastTry(),
  })

  function fetchPages(first: number, last: number): Promise<void> {
    lastTry = () => fetchPages(first, last)
    // A list that was empty looks so until the reply.
    const isEmpty = (list.state === 'ended' || list.state === 'refused') && !list.rows.length
    if (!isEmpty || list.isOutdated) list.state = first === 1 ? 'refreshing' : 'loadingMore'
    async function fetchAll() {
      const pages = await Promise.all(Array.from({ length: last - first + 1 }, (_, step) => fetchPage(first + step)))
      // A list that has become shorter may have lost this page. If not, it is asked for again when it is reached.
      const refused = pages.indexOf(undefined)
      return refused > 0 ? pages.slice(0, refused) : pages
    }

    return run(fetchAll, (pages) => {
      if (list.isOutdated) clear()
      if (!pages?.every((page) => page !== undefined)) return void (list.state = pages ? 'refused' : 'failed')
      if (first === 1) keysShown.clear()
      const kept = first === 1 ? [] : list.rows
      list.rows = kept.concat(...pages.map((page) => page.filter(isNew)))
      // A service that repeats its last page would else be asked for ever.
      const isLast = pages.at(-1)!.length < options.size || list.rows.length === kept.length
      list.state = isLast ? 'ended' : 'idle'
      pagesShown = first + pages.length - 1
    })
  }

  /** Rows without a key all stay. */
  function isNew(row: T) {
    const key = list.keyOf(row)
    return !key || (!keysShown.has(key) && keysShown.add(key))
  }

  function clear() {
    Object.assign(list, { rows: [], state: 'refreshing', isOutdated: false, edition: list.edition + 1 })
    pagesShown = 0
  }

  const { query = () => {}, search = () => {} } = options
  watch([query, search], ([filter], [filterBefore]) => {
    if (filter === filterBefore) list.isOutdated = true
    else clear()
    void list.refresh()
  })
  if (options.follows) onChange(options.follows, list.reload)
  void list.refresh()
  return list
}
