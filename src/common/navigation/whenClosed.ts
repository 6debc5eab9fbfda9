import { effectScope, watch } from 'vue'
import { stack } from './entries'
import { currentOwner } from './flow'

/** For what a flow leaves running, such as a sound: ends it with the flow's page. Answers what calls that off. */
export function whenClosed(action: () => void): () => void {
  const owner = currentOwner()
  const scope = effectScope(true)
  scope.run(() => watch(stack, () => owner.open || action(), { deep: 1 }))
  return () => scope.stop()
}
