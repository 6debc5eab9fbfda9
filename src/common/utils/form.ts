import { hideKeyboard } from './keyboard'
import { toast } from './toast'

/** What must hold, and what the user is told when it does not. */
export type Check = readonly [holds: unknown, message: string]

/** Goes through a form's checks in order and names the first thing to mend. */
export function passes(...checks: Check[]): boolean {
  hideKeyboard()
  const failed = checks.find(([holds]) => !holds)
  if (failed) toast(failed[1])
  return !failed
}
