import { getInt } from '@/common/utils/numbers'
import { useLoad } from '@/common/widget/list/useLoad'
import { computed, reactive, ref } from 'vue'
import type { CartInfo } from '../model/CartInfo'
import { goodsOf, totalOf } from '../model/Goods'
import { ShopCarSelect } from './cartHttp'

/** `more` is how many the user has added here to what the service knows. */
interface Entry {
  isSelect?: boolean
  more?: number
}

const withEntry = (line: CartInfo, { isSelect, more }: Entry = {}): CartInfo => ({
  ...line,
  isSelect,
  Number: more ? String(Math.max(1, getInt(line.Number) + more)) : line.Number,
})

/** The cart's lines with the ticks and quantities that the user gave them, which outlast every reload. */
export function useCart() {
  const load = useLoad(ShopCarSelect, { refused: [], perishable: true, follows: ['cart', 'orders'] })
  const entries = reactive(new Map<string | undefined, Entry>())
  const lines = computed(() => (load.value ?? []).map((line) => withEntry(line, entries.get(line.Id))))
  const ticked = computed(() => lines.value.filter((line) => line.isSelect))
  const ticksAll = ref(false)
  const allTicked = computed(
    () => ticksAll.value && lines.value.length > 0 && ticked.value.length === lines.value.length,
  )

  const enter = ({ Id }: CartInfo, entry: Entry) => entries.set(Id, { ...entries.get(Id), ...entry })

  return reactive({
    lines,
    ticked,
    allTicked,
    total: computed(() => totalOf(ticked.value.map(goodsOf))),
    state: computed(() => load.state),

    reload: load.reload,

    toggle(line: CartInfo) {
      enter(line, { isSelect: !line.isSelect })
      if (line.isSelect) ticksAll.value = false
    },

    toggleAll() {
      ticksAll.value = !allTicked.value
      for (const line of lines.value) enter(line, { isSelect: ticksAll.value })
    },

    setCount(line: CartInfo, count: number) {
      enter(line, { more: (entries.get(line.Id)?.more ?? 0) + count - getInt(line.Number) })
    },

    /** For lines that were deleted or bought: they must not stay on offer should the reload fail. */
    drop(gone: CartInfo[]) {
      for (const { Id } of gone) entries.delete(Id)
      load.value = load.value?.filter(({ Id }) => !gone.some((line) => line.Id === Id))
    },
  })
}
