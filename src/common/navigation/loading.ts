import { computed, shallowReactive } from 'vue'
import { nextKey, stack, wholeApp, type Owner } from './entries'
import { currentOwner } from './flow'

type Claim = { key: number; text: string; owner: Owner; isDue: boolean; blocksAtOnce: boolean }

const claims = shallowReactive(new Set<Claim>())

/** The claims on the page in front. A call, and what the app itself opened later, is not blocked by others. */
const inFront = computed(() => {
  const top = stack.at(-1)
  // No claim outlives its stack.
  const since = (top?.opener === wholeApp ? top : stack[0])?.key ?? 0
  const concernsTop = (owner: Owner) => owner === top?.owner || (owner === wholeApp && !top?.owner.staysInFront)
  return [...claims].filter(({ key, owner }) => key > since && concernsTop(owner))
})

export const shownLoading = computed(() => inFront.value.find(({ isDue }) => isDue))

export const isBlocked = () => inFront.value.some(({ isDue, blocksAtOnce }) => isDue || blocksAtOnce)

/** Claims the app's one loading dialog, at once or after a delay. Answers what ends this claim. */
export function showLoading(text = '', delay = 0, { blocksAtOnce = false } = {}): () => void {
  const claim = shallowReactive({ key: nextKey(), text, owner: currentOwner(), isDue: !delay, blocksAtOnce })
  const timer = delay ? setTimeout(() => (claim.isDue = true), delay) : undefined
  claims.add(claim)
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
