import type { Component } from 'vue'
import { within } from '../utils/async'
import { toast } from '../widget/toast'
import { NotBuilt, sayNotBuilt } from './doors'
import { FlowEnded } from './flow'
import { showLoading } from './loading'

type Loader = () => Promise<{ default: Component }>

/** Fetches a screen's code. When that fails the user is told, the flow ends, and the next try starts afresh. */
export async function loadScreen(screen: Component | Loader): Promise<Component> {
  if (typeof screen !== 'function') return screen
  const endLoading = showLoading('', 500)
  try {
    const [loaded] = await within(20_000, Promise.all([(screen as Loader)(), ...fetchLostStylesAgain()]))
    return loaded.default
  } catch (error) {
    if (error instanceof NotBuilt) sayNotBuilt()
    else toast('页面加载失败，请重试')
    if (import.meta.env.DEV && !(error instanceof NotBuilt)) console.error(error)
    throw new FlowEnded()
  } finally {
    endLoading()
  }
}

const lostStyles = new Set<HTMLLinkElement>()
addEventListener(
  'error',
  ({ target }) => target instanceof HTMLLinkElement && target.rel === 'stylesheet' && lostStyles.add(target),
  true,
)

/** Vite asks for each style sheet only once, even when it never arrived. */
function fetchLostStylesAgain() {
  return [...lostStyles].map((link) => {
    lostStyles.delete(link)
    return new Promise((onload, onerror) => link.replaceWith(Object.assign(link.cloneNode(), { onload, onerror })))
  })
}
