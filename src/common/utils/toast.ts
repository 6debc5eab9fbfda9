import { shallowRef } from 'vue'

type ToastPostion = 'top' | 'center' | 'bottom'

export const shownToast = shallowRef<{ text: string; position: ToastPostion }>()

let timer: ReturnType<typeof setTimeout> | undefined

/** One toast for the whole app; it outlives the screen that showed it. */
export function toast(text: string | undefined, position: ToastPostion = 'bottom') {
  if (!text) return
  shownToast.value = { text, position }
  clearTimeout(timer)
  timer = setTimeout(() => (shownToast.value = undefined), 2000)
}

/** Answers whether `act` has told something, which a general sentence would hide. */
export async function hasToasted(act: () => Promise<unknown>) {
  const before = shownToast.value
  await act()
  return Boolean(shownToast.value) && shownToast.value !== before
}
