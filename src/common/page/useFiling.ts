import { getCurrentInstance, toRaw } from 'vue'
import { userId } from '../http/fields'
import { outcomeOf } from '../http/outcome'
import { onBack } from '../navigation/screen'

/** What was typed into a form that nobody knows to be filed, by its page, until it is opened again. */
const unsure = new WeakMap<object, { user: string; entry: object }>()

/**
 * For a form that changes the list behind it; answers the function that takes its write. Done, the form closes with
 * `true`. Without a reply it stays, but then every way out answers `true`: the list shows whether it went through. Who
 * misses a new `entry` there finds it in the form again.
 */
export function useFiling(emit: (event: 'close', filed?: true) => void, entry?: object) {
  const page = getCurrentInstance()!.type as object
  const kept = unsure.get(page)
  if (entry && kept?.user === userId()) Object.assign(entry, kept.entry)
  unsure.delete(page)

  let mayBeFiled: true | undefined
  onBack(() => {
    if (mayBeFiled && entry) unsure.set(page, { user: userId(), entry: toRaw(entry) })
    emit('close', mayBeFiled)
  })

  return async (written: Promise<unknown>) => {
    const outcome = await outcomeOf(written)
    if (outcome === 'done') emit('close', true)
    if (outcome === 'unknown') mayBeFiled = true
  }
}
