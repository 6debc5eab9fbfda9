import { getCurrentInstance, toRaw } from 'vue'
import { userId } from '../http/fields'
import { outcomeOf, type Outcome } from '../http/outcome'
import { onBack } from '../navigation/screen'
import { encodeJson, isObject } from '../utils/json'
import { toast } from '../utils/toast'

/** What was typed into a form and is not known to be filed, by its page, until the same form is opened again. */
const unfiled = new WeakMap<object, { form: string; entry: object; mayBeFiled?: string; seen?: string }>()

/**
 * For a form that adds something, or changes it; answers the function that takes its write. Done, the form closes with
 * `true`. Otherwise it stays, and a new `entry` is found in it again. If nobody knows whether it went through, every way
 * out answers `true` too: the list behind the form shows it. A `draft` is found again although it was never sent, for
 * what takes long to write and is left by a slip of the back key.
 */
export function useFiling(emit: (event: 'close', filed?: true) => void, entry: object = {}, kind?: 'draft') {
  const { type, props } = getCurrentInstance()!
  const page = type as object
  // A complaint about one company is none about another. Read anew, a company has another distance, an order another row.
  const about = Object.values(props).map((it) => (isObject(it) ? (it.Id ?? it.oi_OrderID ?? it) : it))
  const form = encodeJson([userId(), about])
  const blank = encodeJson(entry)
  const kept = unfiled.get(page)
  const found = kept?.form === form ? kept : undefined
  let mayBeFiled = found?.mayBeFiled
  let outcome: Outcome | undefined
  if (found) {
    Object.assign(entry, found.entry)
    unfiled.delete(page)
    toast(mayBeFiled === encodeJson(entry) ? '可能已提交，请先核对' : '已填入上次未完成的内容')
  }

  onBack(() => {
    const left = encodeJson(entry)
    // Whoever leaves to look whether it was filed finds it again. Left as it is once more, it was given up.
    const isWanted = outcome || (kind && mayBeFiled !== left) || (found && found.seen !== left)
    if (isWanted && left !== blank)
      unfiled.set(page, { form, entry: toRaw(entry), mayBeFiled, seen: outcome ? undefined : left })
    emit('close', mayBeFiled ? true : undefined)
  })

  return async (written: Promise<NonNullable<unknown>>) => {
    outcome = await outcomeOf(written)
    if (outcome === 'done') emit('close', true)
    if (outcome === 'unknown') mayBeFiled = encodeJson(entry)
  }
}
