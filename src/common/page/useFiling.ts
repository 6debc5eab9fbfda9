import { outcomeOf } from '../http/outcome'
import { onBack } from '../navigation/screen'

/**
 * For a form that changes the list behind it; answers the function that takes its write. Done, the form closes with
 * `true`. Without a reply it stays, but then every way out answers `true`: the list shows whether it went through.
 */
export function useFiling(emit: (event: 'close', filed?: true) => void) {
  let mayBeFiled: true | undefined
  onBack(() => emit('close', mayBeFiled))

  return async (written: Promise<unknown>) => {
    const outcome = await outcomeOf(written)
    if (outcome === 'done') emit('close', true)
    if (outcome === 'unknown') mayBeFiled = true
  }
}
