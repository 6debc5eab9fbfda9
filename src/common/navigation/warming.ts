import { watch, type Component, type ComponentOptions } from 'vue'
import { ignore } from '../utils/async'
import { idle, settled } from '../utils/idle'
import { topPage } from './entries'
import { fetchScreen, type Loader } from './loadScreen'

declare module 'vue' {
  interface ComponentCustomOptions {
    /** Fetches what every opening of this screen shows, while the user still looks at another one. */
    ahead?: () => Promise<unknown>
  }
}

/** A screen, and those that are likely to be opened from it. */
export type Way = [screen: Loader, ...next: Way[]]

/** Fetches the code of the next screens while the user looks at one, so that a tap has only to draw. */
export async function warmAlong([screen, ...next]: Way) {
  const component = await fetchScreen(screen).catch(ignore)
  void (component as ComponentOptions | undefined)?.ahead?.().catch(ignore)
  if (component && next.length) void shown(component).then(() => warmInTurn(next))
}

/** One by one, so that a tap gets in between. */
async function warmInTurn(ways: Way[]) {
  await settled()
  for (const way of ways) await idle().then(() => warmAlong(way))
}

function shown(page: Component) {
  const isShown = () => topPage.value?.component === page
  return new Promise((resolve) => (isShown() ? resolve(true) : watch(isShown, resolve, { once: true })))
}
