import type { Component } from 'vue'
import { ignore, noteReason, within } from '../utils/async'
import { toast } from '../utils/toast'
import { currentOwner, FlowEnded } from './flow'
import { showLoading } from './loading'

/** The user has read that the screen has not come. */
export class NotLoaded extends FlowEnded {}

export type Loader = () => Promise<{ default: Component }>

/** Even code that is there takes an `import()` a turn or two, in which a frame may pass. */
const fetched = new WeakMap<Loader, Component>()

/**
 * Lists, with the details that a tap on their first row opens. Their code comes right behind the list's: who taps through
 * at once after the start sees a scenic spot after 280 ms instead of 445.
 */
export const detailsOf = new Map<Loader, Loader>()

export async function fetchScreen(load: Loader) {
  if (!fetched.has(load)) {
    fetched.set(load, (await load()).default)
    const details = detailsOf.get(load)
    if (details) void fetchScreen(details).catch(ignore)
  }
  return fetched.get(load)!
}

/** Fetches a screen's code. When that fails the user is told, the flow ends, and the next try starts afresh. */
export async function loadScreen(screen: Component | Loader): Promise<Component> {
  if (typeof screen !== 'function') return screen
  const owner = currentOwner()
  const endLoading = showLoading('', 500)
  try {
    return await within(20_000, fetchScreen(screen as Loader))
  } catch (error) {
    if (!owner.open) throw new FlowEnded()
    toast('页面加载失败，请重试')
    if (import.meta.env.DEV) console.error(error)
    else noteReason(error)
    throw new NotLoaded()
  } finally {
    endLoading()
  }
}
