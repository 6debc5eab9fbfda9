import { getCurrentInstance, toRaw } from 'vue'
import { userId } from '../http/fields'
import { outcomeOf } from '../http/outcome'
import { onBack } from '../navigation/screen'
import { encodeJson } from '../utils/json'
import { toast } from '../utils/toast'

/** What was typed into a form that nobody knows to be filed, by its page, until the same form is opened again. */
const unsure = new WeakMap<object, { form: string; entry: object }>()

/**
 * For a form that changes the list behind it; answers the function that takes its write. Done, the form closes with
 * `true`. Without a reply it stays, but then every way out answers `true`: the list shows whether it went through. Who
 * misses a new `entry` there finds it in the form again.
 */
export function useFiling(emit: (event: 'close', filed?: true) => void, entry?: object) {
  const { type, props } = getCurrentInstance()!
  const page = type as object
  // A complaint about one company is none about another.
  const form = encodeJson([userId(), props])
  const kept = unsure.get(page)
  if (entry && kept?.form === form) {
    Object.assign(entry, kept.entry)
    unsure.delete(page)
    toast('已填入上次未确认的内容')
  }

  let mayBeFiled: true | undefined
  onBack(() => {
    if (mayBeFiled && entry) unsure.set(page, { form, entry: toRaw(entry) })
    emit('close', mayBeFiled)
  })

  return async (written: Promise<unknown>) => {
    const outcome = await outcomeOf(written)
    if (outcome === 'done') emit('close', true)
    if (outcome === 'unknown') mayBeFiled = true
  }
}
