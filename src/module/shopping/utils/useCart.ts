import { useLoad } from '@/common/widget/list/useLoad'
import { computed, reactive, ref, watch } from 'vue'
import type { CartInfo } from '../model/CartInfo'
import { goodsOf, totalOf } from '../model/Goods'
import { cartVersion, ShopCarSelect } from './cartHttp'

/** The cart's lines with their ticks. Ticks and changed quantities last until the user reloads, deletes or buys here. */
export function useCart() {
  const load = useLoad(ShopCarSelect)
  const lines = ref<CartInfo[]>([])
  const allTicked = ref(false)
  const ticked = computed(() => lines.value.filter((line) => line.isSelect))
  let ownVersion: number | undefined
  let keepsEntries = false

  function show(next: CartInfo[]) {
    lines.value = next
    allTicked.value &&= next.length > 0 && next.every((line) => line.isSelect)
  }

  function reload(changedElsewhere: boolean) {
    keepsEntries = changedElsewhere
    return load.reload()
  }

  watch(cartVersion, (version) => version !== ownVersion && reload(true))
  watch(
    () => load.value,
    (served = [], before = []) => {
      const countsBefore = new Map(before.map((line) => [line.Id, line.Number]))
      const shown = new Map(keepsEntries ? lines.value.map((line) => [line.Id, line]) : [])
      show(
        served.map((line) => {
          const own = shown.get(line.Id)
          const keepsCount = own && countsBefore.get(line.Id) === line.Number
          return { ...line, Number: keepsCount ? own.Number : line.Number, isSelect: own?.isSelect }
        }),
      )
    },
  )

  return reactive({
    lines,
    ticked,
    allTicked,
    total: computed(() => totalOf(ticked.value.map(goodsOf))),
    state: computed(() => load.state),
    reload: () => reload(false),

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
      ownVersion = ++cartVersion.value
      return reload(false)
    },
  })
}
