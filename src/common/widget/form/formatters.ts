/** What a field holds after a change; the `filter` of `EditExpandedWidget`. */
type Filter = (before: string, typed: string) => string

/** For amounts. A lone "." passes, so callers still check the number. */
export function PrecisionLimitFormatter(decimals = 2): Filter {
  const amount = new RegExp(`^((?!00)\\d*|\\d*\\.\\d{0,${decimals}})$`)
  return (before, typed) => (amount.test(typed) ? typed : before)
}

/** For a box of one digit. An empty box holds a blank, so that deleting in it is noticed. */
export function MyPrecisionLimitFormatter(onDelete?: () => void): Filter {
  return (before, typed) => {
    if (!typed && before === ' ') onDelete?.()
    if (!typed.trim()) return typed || ' '
    return typed.match(/\d/g)?.at(-1) ?? before
  }
}
