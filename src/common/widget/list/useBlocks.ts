import { computed, onScopeDispose, ref, watch } from 'vue'

/** Fills one, two or three columns evenly. */
const BLOCK = 6

/**
 * Cuts rows into blocks. A block whose rows are the same stays the same object and is not drawn again,
 * and new ones come one frame at a time, so that a page that arrives does not stall the scrolling.
 */
export function useBlocks<T>(rows: () => T[]) {
  const all = computed<T[][]>((before = []) =>
    Array.from({ length: Math.ceil(rows().length / BLOCK) }, (_, index) => {
      const [block, old] = [rows().slice(index * BLOCK, (index + 1) * BLOCK), before[index]]
      return old?.length === block.length && old.every((row, place) => row === block[place]) ? old : block
    }),
  )
  const drawn = ref(2)
  let frame = 0

  watch(
    [all, drawn],
    () => {
      cancelAnimationFrame(frame)
      if (drawn.value < all.value.length) frame = requestAnimationFrame(() => drawn.value++)
      else drawn.value = Math.max(2, all.value.length)
    },
    { immediate: true },
  )
  onScopeDispose(() => cancelAnimationFrame(frame))

  return {
    blocks: computed(() => all.value.slice(0, drawn.value).map((rows, index) => ({ rows, start: index * BLOCK }))),
    complete: computed(() => drawn.value >= all.value.length),
  }
}
