import { computed, shallowReactive } from 'vue'
import { nextKey, stack, wholeApp, type Owner } from './entries'
import { currentOwner } from './flow'

const claims = shallowReactive(new Set<{ key: number; text: string; owner: Owner }>())

/** The first claim of the page in front. What the app itself opened later, such as a call, is never blocked. */
export const shownLoading = computed(() => {
  const top = stack.at(-1)
  // No claim outlives its stack.
  const since = (top?.opener === wholeApp ? top : stack[0])?.key ?? 0
  return [...claims].find(({ key, owner }) => key > since && (owner === wholeApp || owner === top?.owner))
})

/** Claims the app's one loading dialog, at once or after a delay. Answers what ends this claim. */
export function showLoading(text = '', delay = 0): () => void {
  const claim = { key: nextKey(), text, owner: currentOwner() }
  const timer = delay ? setTimeout(() => claims.add(claim), delay) : void claims.add(claim)
  return () => {
    clearTimeout(timer)
    claims.delete(claim)
  }
}

/** Keeps the dialog up over several steps, so that no tap gets in between them. */
export async function withLoading<T>(text: string, work: () => Promise<T>): Promise<T> {
  const end = showLoading(text)
  try {
    return await work()
  } finally {
    end()
  }
}
