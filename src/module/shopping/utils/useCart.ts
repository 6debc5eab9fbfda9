import { tellNoReply } from '@/common/http/NoReply'
import { useLoad } from '@/common/widget/list/useLoad'
import { computed, reactive, ref, watch } from 'vue'
import type { CartInfo } from '../model/CartInfo'
import { goodsOf, totalOf } from '../model/Goods'
import { ShopCarSelect } from './cartHttp'

/** The cart's lines with their ticks. Ticks and changed quantities last until the next load that succeeds. */
export function useCart() {
  const load = useLoad(() => ShopCarSelect().catch(tellNoReply))
  const lines = ref<CartInfo[]>([])
  const allTicked = ref(false)
  const ticked = computed(() => lines.value.filter((line) => line.isSelect))

  function show(next: CartInfo[] = []) {
    lines.value = next
    allTicked.value = false
  }
  watch(
    () => load.value,
    (served) => show(served),
  )

  return reactive({
    lines,
    ticked,
    allTicked,
    total: computed(() => totalOf(ticked.value.map(goodsOf))),
    state: computed(() => load.state),
    reload: load.reload,

    toggle(line: CartInfo) {
      line.isSelect = !line.isSelect
      if (!line.isSelect) allTicked.value = false
    },

    toggleAll() {
      allTicked.value = !allTicked.value
      for (const line of lines.value) line.isSelect = allTicked.value
    },

    /** For lines that were deleted or bought: they must not stay on offer should the reload fail. */
    drop(gone: CartInfo[]) {
      show(lines.value.filter((line) => !gone.some(({ Id }) => Id === line.Id)))
      return load.reload()
    },
  })
}
