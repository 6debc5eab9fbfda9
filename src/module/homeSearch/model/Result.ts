/** One row of the search, whatever its business. */
export interface Result {
  id?: string
  pictures?: string
  name?: string
  longName?: boolean
  detail?: string
  /** `from` is the word for the user in "距我". */
  distance?: { metres?: string; from: string; blue?: boolean }
  pinned?: boolean
  /** In fen. */
  price?: string
  open(): unknown
}
