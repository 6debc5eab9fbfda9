import { computed, onScopeDispose, ref, watch } from 'vue'

/** Fills one, two or three columns evenly. */
const BLOCK = 6
const AT_ONCE = 2 * BLOCK
const PER_FRAME = 2

/**
 * Cuts rows into blocks. A block whose rows are the same stays the same object and is not drawn again,
 * and after the first screenful new rows come a few to a frame, so that a page that arrives does not stall the scrolling.
 */
export function useBlocks<T>(rows: () => T[]) {
  const drawn = ref(AT_ONCE)
  let frame = 0

  const blocks = computed<T[][]>((before = []) => {
    const shown = rows().slice(0, drawn.value)
    return Array.from({ length: Math.ceil(shown.length / BLOCK) }, (_, index) => {
      const [block, old] = [shown.slice(index * BLOCK, (index + 1) * BLOCK), before[index]]
      return old?.length === block.length && old.every((row, place) => row === block[place]) ? old : block
    })
  })

  watch(
    [() => rows().length, drawn],
    ([length]) => {
      cancelAnimationFrame(frame)
      if (drawn.value < length) frame = requestAnimationFrame(() => (drawn.value += PER_FRAME))
      else drawn.value = Math.max(AT_ONCE, length)
    },
    { immediate: true },
  )
  onScopeDispose(() => cancelAnimationFrame(frame))

  return {
    blocks: computed(() => blocks.value.map((rows, index) => ({ rows, start: index * BLOCK }))),
    complete: computed(() => drawn.value >= rows().length),
  }
}
