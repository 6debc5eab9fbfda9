import { ref } from 'vue'
import { onFirstFix } from '../../constant/freshLocation'
import { usePagedList } from './usePagedList'

/** A business's listings, which are searched by a typed keyword and show how far away they are. */
export function useListings<T>(
  search: (page: number, keyword: string) => Promise<T[] | undefined>,
  options: { key: (listing: T) => string | undefined; size: number },
) {
  const keyword = ref('')
  const list = usePagedList((page) => search(page, keyword.value), { ...options, search: keyword })
  onFirstFix(list.reload)
  return { keyword, list }
}
