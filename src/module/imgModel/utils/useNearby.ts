import { onFirstFix } from '@/common/constant/freshLocation'
import { usePagedList, type PagedRows } from '@/common/widget/list/usePagedList'
import { PAGE_SIZE } from './goHttp'

/** The businesses around a listing. A refusal brings nothing new: the rows stay. */
export function useNearby<T>(fetchPage: (page: number) => Promise<T[] | undefined>, key: PagedRows<T>['keyOf']) {
  const rowsOf = async (page: number) => (await fetchPage(page)) ?? (page === 1 ? list.rows : [])
  const list: PagedRows<T> = usePagedList(rowsOf, { key, size: PAGE_SIZE })
  onFirstFix(list.reload)
  return list
}
