import { watch } from 'vue'
import { ignore } from '../utils/async'
import { stack } from './entries'

const depthOf = (state: { depth?: number } | null) => state?.depth ?? 0

/**
 * Keeps one history entry for each screen, so that the browser's back button works as the back key.
 * The stack is the truth; the history, which answers later than it is asked, is brought after it.
 */
export function followStack(onBack: () => void) {
  let depth = depthOf(history.state)
  let travel: ReturnType<typeof setTimeout> | undefined

  function catchUp() {
    if (travel) return
    while (depth < stack.length) history.pushState({ depth: ++depth }, '')
    if (depth === stack.length) return
    goBack(depth - stack.length)
    depth = stack.length
    // Browsers forget their oldest entries, and a travel to one of those never arrives.
    travel = setTimeout(() => {
      history.replaceState({ depth }, '')
      arrive()
    }, 2000)
  }

  function arrive() {
    clearTimeout(travel)
    travel = undefined
    const backPresses = depth - depthOf(history.state)
    depth = depthOf(history.state)
    for (let press = 0; press < backPresses; press++) onBack()
    catchUp()
  }

  addEventListener('popstate', arrive)
  watch(() => stack.length, catchUp, { immediate: true })
}

/** `history.go` would count the steps taken inside a framed web page as well; `navigation` knows only the app's. */
function goBack(steps: number) {
  const here = window.navigation?.currentEntry
  const goal = here && navigation.entries()[here.index - steps]
  if (!goal) return history.go(-steps)
  const { committed, finished } = navigation.traverseTo(goal.key)
  // A back key may overtake it.
  Promise.all([committed, finished]).catch(ignore)
}
