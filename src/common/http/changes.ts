import { reactive, watch } from 'vue'
import { topPage } from '../navigation/entries'
import { currentOwner } from '../navigation/flow'

/** Counts the changes of what the services keep for the user, and several screens show. */
const changes = reactive({ orders: 0, cart: 0, chats: 0, points: 0, rewards: 0 })

export type Kept = keyof typeof changes

/** For what may have changed without a `write`: an order that was paid in WeChat, or whose code a gate has read. */
export const noteChange = (kept: Kept) => void changes[kept]++

/** Calls `reload` after each change while the calling component's page is seen, and once for all that it missed. */
export function onChange(kept: Kept | Kept[], reload: () => unknown) {
  const owner = currentOwner()
  const isSeen = () => topPage.value?.owner === owner
  const count = () => [kept].flat().reduce((sum, it) => sum + changes[it], 0)
  let known = count()

  function follow() {
    if (!isSeen() || known === count()) return
    known = count()
    void reload()
  }

  // The flow that has made the change goes on first: it often closes its screen, which then need not be loaded anew.
  watch([isSeen, count], () => setTimeout(follow))
}
